import { type CollectionReference, collection, limit, query } from 'firebase/firestore';
import type { MessageFields, MessageRecord } from '@/records/chats';
import { textOf } from '@/records/fields';
import { orderBy } from '@/services/data/records';
import { watchQuery } from '@/services/data/watch';
import { userStore } from '@/services/session';
import { db } from '@/shell/backend/firebase';

export const LONGEST_MESSAGE = 4000;

/** The messages below a conversation's path, in either kind of chat. */
export function messagesIn(chatPath: string) {
  return collection(db, chatPath, 'messages') as CollectionReference<MessageFields, MessageFields>;
}

const sentHere = userStore<{ chatPath: string; message: MessageRecord } | null>(null);

/** Shows an own message in its open conversation at once. The SDK needs a few frames to deliver the same. */
export function showSent(chatPath: string, message: MessageRecord): void {
  sentHere.set({ chatPath, message });
}

/**
 * Delivers the newest `count` messages below a conversation's path, oldest first. A new one adds to them: if it pushed
 * the oldest out, every row of the list would move.
 */
export function watchMessages(
  chatPath: string,
  count: number,
  deliver: (messages: MessageRecord[]) => void,
  fail: (error: unknown) => void,
): () => void {
  const newest = query(messagesIn(chatPath), orderBy('createdAt', 'desc'), limit(count));
  let shown: MessageRecord[] = [];
  const extend = (messages: MessageRecord[]) => {
    // After a long time offline the two may not overlap. Then the earlier ones go, or there would be a gap.
    const overlap = shown.findIndex(({ id }) => id === messages[count - 1]?.id);
    shown = [...shown.slice(0, Math.max(0, overlap)), ...messages.reverse()];
    deliver(shown);
  };
  const stopQuery = watchQuery(newest, extend, fail, 'none');
  const stopSent = sentHere.subscribe(() => {
    const sent = sentHere.get();
    if (sent?.chatPath === chatPath && !shown.some(({ id }) => id === sent.message.id))
      deliver([...shown, sent.message]);
  });
  return () => {
    stopQuery();
    stopSent();
  };
}

export function hasText({ text }: MessageRecord): boolean {
  return textOf(text) !== '';
}

/** The user's own message, until the server has it. */
export function isPending({ createdAt }: MessageRecord): boolean {
  return createdAt === null;
}
