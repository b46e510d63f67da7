import { collection, limit, orderBy, query } from 'firebase/firestore';
import { textOf } from '@/records/fields';
import type { StoredRecord } from '@/records/storedRecord';
import { watchQuery } from '@/services/data/watch';
import { db } from '@/shell/backend/firebase';

export const LONGEST_MESSAGE = 4000;

/** Delivers the newest messages below a conversation's path, oldest first. */
export function watchMessages(
  chatPath: string,
  count: number,
  deliver: (messages: StoredRecord[]) => void,
  fail: (error: unknown) => void,
): () => void {
  const newest = query(collection(db, chatPath, 'messages'), orderBy('createdAt', 'desc'), limit(count));
  return watchQuery(newest, (messages) => deliver(messages.reverse()), fail, 'none');
}

export function hasText({ text }: StoredRecord): boolean {
  return textOf(text) !== '';
}

/** The user's own message, until the server has it. */
export function isPending({ createdAt }: StoredRecord): boolean {
  return createdAt === null;
}
