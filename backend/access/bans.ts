import type { Reader } from '../firestore/model.ts';

export const BANS = 'serverBans';

/** Present while staff have expelled the user. Nobody sees that user's groups and group posts then, and nothing is deleted. */
export function banOf(uid: string): string {
  return `${BANS}/${uid}`;
}

export function isBanned(reader: Reader, uid: string): boolean {
  return reader.get(banOf(uid)) !== undefined;
}
