import { isApproved } from '../access/content.ts';
import { merge } from '../firestore/commonWrites.ts';
import type { StoredDocument, Value, Write } from '../firestore/model.ts';
import { collectionOf } from '../firestore/paths.ts';
import type { DocumentStore } from '../firestore/store.ts';
import { noticesAbout } from './sentNotices.ts';

/** The records that some notices quote: comments on posts, and the titles of videos. */
const QUOTED: readonly string[] = ['publicaciones', 'postComments', 'commentReplies'];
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
      const text = quotationOf(after);
      if (!QUOTED.includes(collectionOf(path)) || !before || text === quotationOf(before)) return [];
      return noticesAbout(store, path)
        .filter(({ fields }) => QUOTING.includes(fields.type) && fields.text !== text)
        .map((notice) => merge(notice.path, { text }));
    });
    if (writes.length > 0) store.commit(writes);
  });
}
