import { isApproved } from '../access/content.ts';
import { subjectOf } from '../access/notices.ts';
import { merge } from '../firestore/commonWrites.ts';
import type { StoredDocument, Value, Write } from '../firestore/model.ts';
import { collectionOf, idOf } from '../firestore/paths.ts';
import type { DocumentStore } from '../firestore/store.ts';
import type { FieldName } from '../serverRecords.ts';

/** The field by which notices name a record that some of them quote. */
const NAMED_IN: ReadonlyMap<string, FieldName> = new Map([
  ['publicaciones', 'videoId'],
  ['postComments', 'commentId'],
  ['commentReplies', 'replyId'],
]);

/** The notices that quote a comment, or the title of a video. */
const QUOTING: readonly unknown[] = ['comment', 'reply', 'mention', 'new_video'];

/** What notices quote of a record: nothing while it is hidden, deleted or private. */
export function quotationOf(record: StoredDocument | undefined): Value {
  const { text, title, deleted, visibility } = record?.fields ?? {};
  const isShown = record && isApproved(record.fields) && deleted !== true && visibility !== 'private';
  return isShown ? (text ?? title ?? null) : null;
}

/** Notices lose their quotation with the record, and get it back with it. Returns the function that stops it. */
export function keepQuotations(store: DocumentStore): () => void {
  return store.onCommit(({ changes }) => {
    const writes = changes.flatMap(({ path, before, after }): Write[] => {
      const field = NAMED_IN.get(collectionOf(path));
      const text = quotationOf(after);
      if (!field || !before || text === quotationOf(before)) return [];
      const isOutdated = ({ fields }: StoredDocument) =>
        QUOTING.includes(fields.type) && subjectOf(fields) === path && fields.text !== text;
      return store
        .find({ collection: 'notifications', where: { field: [field], op: '==', value: idOf(path) } }, isOutdated)
        .map((notice) => merge(notice.path, { text }));
    });
    if (writes.length > 0) store.commit(writes);
  });
}
