import { isModeratedCollection } from '../../src/records/moderation.ts';
import { isRecordId } from '../../src/records/recordId.ts';
import type { Reader, StoredDocument, Write } from '../firestore/model.ts';
import { asDocumentPath, collectionOf, idOf } from '../firestore/paths.ts';
import type { DocumentStore } from '../firestore/store.ts';

/**
 * Answers, links, notices and cases still name deleted content by its id, so nobody may publish something else under it.
 * Returns the function that stops the bookkeeping.
 */
export function keepUsedIds(store: DocumentStore): () => void {
  // Earlier versions kept no ids of comments.
  markUsed(store, [...store.all()].flatMap(contentNamedIn));
  return store.onCommit(({ changes }) => {
    const deleted = changes.flatMap(({ path, after }) => (after ? [] : path));
    // After a reset nothing is left that could name them.
    if (deleted.length > 0 && !store.all()[Symbol.iterator]().next().done) markUsed(store, deleted);
  });
}

export function isUsedId(reader: Reader, path: string): boolean {
  const isMarked = (used: string) => reader.get(markOf(used)) !== undefined;
  // Links name a video without its collection.
  const older = `videos/${idOf(path)}`;
  const isOlderVideo = collectionOf(path) === 'publicaciones' && (reader.get(older) !== undefined || isMarked(older));
  return isOlderVideo || isMarked(path);
}

/** Keeps the ids of those that are content and gone. */
function markUsed(store: DocumentStore, paths: readonly string[]): void {
  const deleted = new Set(paths.filter((path) => isModeratedCollection(collectionOf(path)) && !store.get(path)));
  const marks = [...deleted].filter((path) => !isBelowDeleted(store, path) && !store.get(markOf(path))).map(markOf);
  if (marks.length > 0) store.commit(marks.map((path): Write => ({ kind: 'set', path, fields: {} })));
}

/** Nobody can comment on a video that is gone, so the ids of its comments need no keeping. */
function isBelowDeleted(store: DocumentStore, path: string): boolean {
  const [collection, id, ...below] = path.split('/');
  return below.length > 0 && !store.get(`${collection}/${id}`);
}

/** The comment that a comment answers, and the content of a case or report. */
function contentNamedIn({ path, fields: { parentId, contentPath } }: StoredDocument): string[] {
  const answered = isRecordId(parentId) ? `${collectionOf(path)}/${parentId}` : undefined;
  return [answered, asDocumentPath(contentPath)].filter((named) => named !== undefined);
}

function markOf(path: string): string {
  return `serverUsedIds/${path.replaceAll('/', '~')}`;
}
