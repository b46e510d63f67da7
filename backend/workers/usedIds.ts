import { TOP_LEVEL_CONTENT } from '../../src/records/moderation.ts';
import type { Reader, Write } from '../firestore/model.ts';
import { collectionOf } from '../firestore/paths.ts';
import type { DocumentStore } from '../firestore/store.ts';

/**
 * Comments, links and notices of a deleted video, post or story still name its id, so nobody may publish something else
 * under it. Returns the function that stops the bookkeeping.
 */
export function keepUsedIds(store: DocumentStore): () => void {
  return store.onCommit(({ changes }) => {
    const deleted = changes.filter(({ path, after }) => !after && TOP_LEVEL_CONTENT.includes(collectionOf(path)));
    // After a reset nothing is left that could name them.
    if (deleted.length === 0 || store.all()[Symbol.iterator]().next().done) return;
    store.commit(deleted.map(({ path }): Write => ({ kind: 'set', path: markOf(path), fields: {} })));
  });
}

export function isUsedId(reader: Reader, path: string): boolean {
  return reader.get(markOf(path)) !== undefined;
}

function markOf(path: string): string {
  return `serverUsedIds/${path.replace('/', '~')}`;
}
