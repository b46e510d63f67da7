import { uidOf } from '../../src/records/uids.ts';
import { eventOf, subjectOf } from '../access/notices.ts';
import { isThere, parentOf } from '../access/threads.ts';
import { having } from '../firestore/commonFilters.ts';
import { type Filter, Reference, type StoredDocument, type Value } from '../firestore/model.ts';
import { collectionOf, idOf, kindOf } from '../firestore/paths.ts';
import type { DocumentStore } from '../firestore/store.ts';
import { compareValues } from '../firestore/values.ts';
import type { FieldName } from '../serverRecords.ts';

/** All that one user's actions have left in the inbox of another, in both collections. */
export function noticesFrom(store: DocumentStore, senderId: string, recipientId: string): StoredDocument[] {
  const sender = `users/${senderId}`;
  return [
    ...store.find({
      collection: 'notifications',
      where: { all: [isOneOf('recipientId', recipientId), isOneOf('senderId', senderId)] },
    }),
    ...store.find({
      collection: 'notificaciones',
      where: {
        all: [
          isOneOf('receiverRef', `/users/${recipientId}`),
          isOneOf('senderRef', `/${sender}`, new Reference(sender)),
        ],
      },
    }),
  ];
}

function isOneOf(field: FieldName, ...values: Value[]): Filter {
  return { field: [field], op: 'in', value: values };
}

/** Of one person's mentions of another. More would push all else out of the inbox, whatever they stand under. */
const MOST_MENTIONS = 10;

/**
 * Of equal notices only the newest stays: whoever takes a like or a follow back and gives it again doesn't fill the inbox
 * with it. Returns the function that stops it.
 */
export function keepNewestNotices(store: DocumentStore): () => void {
  return store.onCommit(({ changes }) => {
    for (const { path, before, after } of changes) {
      const isNew = !before && after && ['notifications', 'notificaciones'].includes(collectionOf(path));
      const event = isNew && eventOf(after.fields);
      // An equal one of the same commit may have replaced it already.
      if (!event || !store.get(path)) continue;
      const { recipientId, receiverRef, senderId, senderRef } = after.fields;
      const surplus = noticesFrom(store, uidOf(senderId ?? senderRef), uidOf(recipientId ?? receiverRef))
        .filter((notice) => eventOf(notice.fields) === event)
        .sort((a, b) => compareValues(b.createTime, a.createTime))
        .slice(event === 'mention' ? MOST_MENTIONS : 1);
      if (surplus.length > 0) store.commit(surplus.map((notice) => ({ kind: 'delete', path: notice.path })));
    }
  });
}

/** The field by which notices name such a record. */
const NAMED_IN: ReadonlyMap<string, FieldName> = new Map([
  ['publicaciones', 'videoId'],
  ['publicaciones/comments', 'commentId'],
  ['postComments', 'commentId'],
  ['commentReplies', 'replyId'],
]);

/** The notices about a video, comment or reply itself, in the newer collection. */
export function noticesAbout(store: DocumentStore, path: string): StoredDocument[] {
  const field = NAMED_IN.get(kindOf(path));
  if (!field) return [];
  const where = having({ [field]: idOf(path) });
  return store.find({ collection: 'notifications', where }, ({ fields }) => subjectOf(fields) === path);
}

/**
 * A deleted comment takes the notices about it along: whoever comments and deletes again and again doesn't fill the inbox
 * with it. Returns the function that stops it.
 */
export function removeNoticesOfDeletedComments(store: DocumentStore): () => void {
  return store.onCommit(({ changes }) => {
    const notices = changes.flatMap(({ path, before, after }) => {
      // Also of one that was marked as deleted before: its author may have told of it since.
      return before && parentOf(path, before.fields) && !isThere(after) ? noticesAbout(store, path) : [];
    });
    if (notices.length > 0) store.commit(notices.map((notice) => ({ kind: 'delete', path: notice.path })));
  });
}
