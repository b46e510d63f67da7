import { numberOf } from '../../src/records/fields.ts';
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
  return store.onCommit(({ changes }) => recount(store, miscountedIn(changes)));
}

/**
 * The paths of the parents whose counters a commit has moved by more or less than what they count. To count the comments of
 * all parents anew would take long: a post can have thousands.
 */
function miscountedIn(changes: readonly Change[]): string[] {
  const missing = new Map<string, number>();
  const add = (parent: string, step: number) => missing.set(parent, (missing.get(parent) ?? 0) + step);
  for (const { path, before, after } of changes) {
    const parent = parentOf(path, (after ?? before)?.fields ?? {});
    if (parent !== undefined) add(parent, Number(isCounted(after)) - Number(isCounted(before)));
  }
  for (const { path, before, after } of changes) {
    const counter = missing.has(path) && threadBelow(path)?.counter;
    if (counter) add(path, numberOf(before?.fields[counter]) - numberOf(after?.fields[counter]));
  }
  return [...missing].flatMap(([path, step]) => (step === 0 ? [] : path));
}

function isCounted(comment: StoredDocument | undefined): boolean {
  return comment !== undefined && isThere(comment) && (isApproved(comment.fields) || isUndecided(comment));
}

function recount(store: DocumentStore, parents: readonly string[]): void {
  const writes = parents.flatMap((path) => {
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
