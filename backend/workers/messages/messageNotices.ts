import { participantsOf } from '../../access/people.ts';
import { having } from '../../firestore/commonFilters.ts';
import { merge } from '../../firestore/commonWrites.ts';
import type { Fields, StoredDocument, Write } from '../../firestore/model.ts';
import { idOf } from '../../firestore/paths.ts';
import type { DocumentStore } from '../../firestore/store.ts';
import { isMap } from '../../firestore/values.ts';
import { newNotice } from '../newNotice.ts';

/** Tells of a message, and deletes the recipient's read notices of that chat so that one chat doesn't flood the inbox. */
export function messageNotice(store: DocumentStore, recipientId: string, chatId: string, about: Fields): Write[] {
  const read = noticesOfChat(store, recipientId, chatId, true);
  return [
    ...read.map(({ path }): Write => ({ kind: 'delete', path })),
    newNotice(recipientId, 'message', { ...about, chatId }),
  ];
}

/** Sets `unreadCount` to each participant's unread notices of the chat. `updatedAt` stays, and so the order of the list. */
export function recountUnread(store: DocumentStore, { path, fields }: StoredDocument): Write[] {
  const stored = isMap(fields.unreadCount) ? fields.unreadCount : {};
  const changed = participantsOf(fields)
    .map((uid) => [uid, noticesOfChat(store, uid, idOf(path), false).length] as const)
    .filter(([uid, count]) => count !== (stored[uid] ?? 0));
  return changed.length > 0 ? [merge(path, { unreadCount: { ...stored, ...Object.fromEntries(changed) } })] : [];
}

function noticesOfChat(store: DocumentStore, recipientId: string, chatId: string, read: boolean): StoredDocument[] {
  return store.find({ collection: 'notifications', where: having({ chatId, recipientId, type: 'message', read }) });
}
