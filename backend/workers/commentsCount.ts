import { isApproved } from '../access/content.ts';
import { merge } from '../firestore/commonWrites.ts';
import type { Change, StoredDocument } from '../firestore/model.ts';
import { collectionOf, kindOf } from '../firestore/paths.ts';
import type { DocumentStore } from '../firestore/store.ts';

/**
 * Holds `commentsCount` of every video equal to the number of its approved comments. Clients can't keep it: only the
 * review knows when a comment starts to show. Returns the function that stops it.
 */
export function keepCommentsCounts(store: DocumentStore): () => void {
  const videos = store.find({ collection: 'publicaciones' });
  recount(
    store,
    videos.map(({ path }) => path),
  );
  return store.onCommit(({ changes }) => recount(store, changes.flatMap(videoCountedIn)));
}

/** The path of the video, if the change lets one of its comments appear or disappear. */
function videoCountedIn({ path, before, after }: Change): string[] {
  const hasChanged = kindOf(path) === 'publicaciones/comments' && isShown(before) !== isShown(after);
  return hasChanged ? [collectionOf(collectionOf(path))] : [];
}

function isShown(comment: StoredDocument | undefined): boolean {
  return comment !== undefined && isApproved(comment.fields);
}

function recount(store: DocumentStore, videoPaths: readonly string[]): void {
  const writes = [...new Set(videoPaths)].flatMap((path) => {
    const video = store.get(path);
    if (!video) return [];
    const commentsCount = store.find({ collection: `${path}/comments` }, isShown).length;
    return commentsCount === (video.fields.commentsCount ?? 0) ? [] : [merge(path, { commentsCount })];
  });
  if (writes.length > 0) store.commit(writes);
}
