import { countOf } from '../../src/records/fields.ts';
import { counterOf, isThere, parentOf } from '../access/threads.ts';
import { merge } from '../firestore/commonWrites.ts';
import type { Change, Write } from '../firestore/model.ts';
import type { DocumentStore } from '../firestore/store.ts';
import type { FieldName } from '../serverRecords.ts';

/** A comment or reply that a commit has added or taken away. */
interface Step {
  readonly parent: string;
  readonly counter: FieldName;
  readonly by: number;
}

/**
 * Lowers the counter of comments or replies when some are deleted without it: whoever deletes a comment may no longer
 * write to its post. Returns the function that stops it.
 */
export function keepThreadCounts(store: DocumentStore): () => void {
  return store.onCommit(({ changes }) => {
    const steps = changes.flatMap(stepOf);
    if (!steps.some(({ by }) => by < 0)) return;
    const byPath = new Map(changes.map((change) => [change.path, change]));

    const writes = [...Map.groupBy(steps, ({ parent }) => parent)].flatMap(([path, below]): Write[] => {
      const parent = store.get(path);
      const counter = below.find(({ by }) => by < 0)?.counter;
      if (!parent || !counter) return [];
      const { before, after } = byPath.get(path) ?? {};
      const rise = countOf(after?.fields[counter]) - countOf(before?.fields[counter]);
      const excess = rise - below.reduce((sum, { by }) => sum + by, 0);
      return excess > 0 ? [merge(path, { [counter]: Math.max(0, countOf(parent.fields[counter]) - excess) })] : [];
    });
    if (writes.length > 0) store.commit(writes);
  });
}

function stepOf({ path, before, after }: Change): Step[] {
  const parent = parentOf(path, (after ?? before)?.fields ?? {});
  const counter = counterOf(path);
  const by = Number(isThere(after)) - Number(isThere(before));
  return parent && counter && by !== 0 ? [{ parent, counter, by }] : [];
}
