import { doc, serverTimestamp, writeBatch } from 'firebase/firestore';
import type { MessageFields } from '@/records/chats';
import type { WrittenIn } from '@/records/kinds';
import { readOnServer } from '@/services/data/readOnServer';
import { unlessDone } from '@/services/data/unlessDone';
import { userCache } from '@/services/session';
import { db } from '@/shell/backend/firebase';
import { messagesIn, showSent } from './chatMessage';

export interface Outgoing {
  /** The path of the conversation. */
  chatPath: string;
  text: string;
  /** The message's fields beside its text and time. */
  author: MessageFields;
  /** What the conversation's own record notes of its newest message. */
  summary: WrittenIn<'chats'> | WrittenIn<'chatsupport'>;
}

/** By conversation: the last message, while it isn't known whether it has arrived. */
const unconfirmed = userCache<{ id: string; text: string }>(50, Number.POSITIVE_INFINITY);

/**
 * Stores a message exactly once. Messages can't be changed, so the server refuses a second write under the same id:
 * the one that the SDK repeats after a lost answer, and the one of a user who tries again. `isRepeated` tells that the
 * user means the same words twice.
 */
export async function sendMessage({ chatPath, text, author, summary }: Outgoing, isRepeated = false): Promise<void> {
  const messages = messagesIn(chatPath);
  const last = unconfirmed.get(chatPath);
  const id = last?.text === text && !isRepeated ? last.id : doc(messages).id;
  unconfirmed.set(chatPath, { id, text });

  const message = doc(messages, id);
  const batch = writeBatch(db);
  batch.set(message, { ...author, text, createdAt: serverTimestamp() });
  batch.set(doc(db, chatPath), { ...summary, lastMessage: text }, { merge: true });
  showSent(chatPath, { ...author, id, text, createdAt: null });
  await unlessDone(batch.commit(), async () => (await readOnServer(message)) !== undefined);
  if (unconfirmed.get(chatPath)?.id === id) unconfirmed.delete(chatPath);
}
