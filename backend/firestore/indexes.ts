import type { FieldFilter } from './filters.ts';
import type { Order, StoredDocument } from './model.ts';
import { SortedIndex } from './sortedIndex.ts';
import { ValueIndex } from './valueIndex.ts';

/** Every index costs time at each write, so only those asked for lately are kept. */
const MOST_OF_A_KIND = 30;

/** The indexes that a collection's queries have asked for so far. */
export class Indexes {
  readonly #documents: ReadonlyMap<string, StoredDocument>;
  readonly #sorted = new Map<string, SortedIndex>();
  readonly #byValue = new Map<string, ValueIndex>();

  constructor(documents: ReadonlyMap<string, StoredDocument>) {
    this.#documents = documents;
  }

  sortedBy(orders: readonly Order[]): SortedIndex {
    return recall(this.#sorted, JSON.stringify(orders), () => new SortedIndex(this.#documents.values(), orders));
  }

  byValueOf({ field, op }: FieldFilter): ValueIndex {
    const ofEntries = op === 'array-contains' || op === 'array-contains-any';
    return recall(
      this.#byValue,
      JSON.stringify([field, ofEntries]),
      () => new ValueIndex(this.#documents.values(), field, ofEntries),
    );
  }

  replace(before: StoredDocument | undefined, after: StoredDocument | undefined): void {
    for (const index of [...this.#sorted.values(), ...this.#byValue.values()]) {
      if (before) index.remove(before);
      if (after) index.add(after);
    }
  }
}

/** Keeps the map in the order of last use, and makes room by dropping what was not used for longest. */
function recall<T>(indexes: Map<string, T>, key: string, make: () => T): T {
  const index = indexes.get(key) ?? make();
  indexes.delete(key);
  indexes.set(key, index);
  const [oldest] = indexes.keys();
  if (indexes.size > MOST_OF_A_KIND && oldest !== undefined) indexes.delete(oldest);
  return index;
}
