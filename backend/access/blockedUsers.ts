import { isRecordId } from '../../src/records/recordId.ts';
import type { Reader } from '../firestore/model.ts';

/** Where the `safetyAction` function keeps a user's blocked users and hidden outside videos. */
export function safetyListsOf(uid: string): string {
  return `users/${uid}/safetyPreferences/main`;
}

export function hasBlocked(reader: Reader, blocker: string, blocked: string): boolean {
  const list = isRecordId(blocker) ? reader.get(safetyListsOf(blocker))?.fields.blockedUsers : undefined;
  return Array.isArray(list) && list.includes(blocked);
}
