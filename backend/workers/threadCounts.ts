import { isApproved } from '../access/content.ts';
import { isThere, parentOf, THREAD_PARENTS, threadBelow } from '../access/threads.ts';
import { merge } from '../firestore/commonWrites.ts';
import { type Change, type Filter, Reference, type StoredDocument } from '../firestore/model.ts';
import { idOf } from '../firestore/paths.ts';
import type { DocumentStore } from '../firestore/store.ts';
import { isUndecided } from './awaitsReview.ts';

/**
 * Holds the counters of comments and replies equal to those that are approved or await their review. Their authors move
 * them too, so that a new comment counts at once. But they can't know what the review hides, and whoever deletes a comment
 * may no longer write to its post. Returns the function that stops it.
 */
export function keepThreadCounts(store: DocumentStore): () => void {
  recount(
    store,
    THREAD_PARENTS.flatMap((collection) => store.find({ collection })).map(({ path }) => path),
  );
  return store.onCommit(({ changes }) => recount(store, changes.flatMap(parentCountedIn)));
}

/** The path of the parent, if its counter may be wrong after the change. */
function parentCountedIn({ path, before, after }: Change): string[] {
  const parent = parentOf(path, (after ?? before)?.fields ?? {});
  // Who deletes a hidden comment lowers the counter once more.
  const hasChanged = isCounted(before) !== isCounted(after) || isThere(before) !== isThere(after);
  return parent !== undefined && hasChanged ? [parent] : [];
}

function isCounted(comment: StoredDocument | undefined): boolean {
  return comment !== undefined && isThere(comment) && (isApproved(comment.fields) || isUndecided(comment));
}

function recount(store: DocumentStore, parents: readonly string[]): void {
  const writes = [...new Set(parents)].flatMap((path) => {
    const parent = store.get(path);
    const thread = threadBelow(path);
    if (!parent || !thread) return [];
    const { collection, field, counter } = thread;
    const where: Filter = { field: [field], op: 'in', value: [new Reference(path), idOf(path)] };
    const count = store.count({ collection, where }, isCounted);
    return count === (parent.fields[counter] ?? 0) ? [] : [merge(path, { [counter]: count })];
  });
  if (writes.length > 0) store.commit(writes);
}
