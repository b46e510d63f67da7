import { fieldOf } from './filters.ts';
import { type FieldPath, Reference, type StoredDocument, Timestamp, type Value } from './model.ts';

export type Group = ReadonlySet<StoredDocument>;

/** A collection's documents, grouped by the value of one field or by each entry of the list it holds. */
export class ValueIndex {
  readonly #groups = new Map<unknown, Set<StoredDocument>>();
  readonly #field: FieldPath;
  readonly #ofEntries: boolean;

  constructor(documents: Iterable<StoredDocument>, field: FieldPath, ofEntries: boolean) {
    this.#field = field;
    this.#ofEntries = ofEntries;
    for (const document of documents) this.add(document);
  }

  /** The groups that hold every document with one of the values, and perhaps others. */
  groupsOf(values: readonly Value[]): Group[] {
    return [...keysOf(values)].map((key) => this.#groups.get(key)).filter((group) => group !== undefined);
  }

  add(document: StoredDocument): void {
    for (const key of this.#keysIn(document)) {
      const group = this.#groups.get(key);
      if (group) group.add(document);
      else this.#groups.set(key, new Set([document]));
    }
  }

  remove(document: StoredDocument): void {
    for (const key of this.#keysIn(document)) {
      const group = this.#groups.get(key);
      group?.delete(document);
      if (group?.size === 0) this.#groups.delete(key);
    }
  }

  #keysIn(document: StoredDocument): Iterable<unknown> {
    const value = fieldOf(document, this.#field);
    if (this.#ofEntries) return Array.isArray(value) ? keysOf(value) : [];
    return value === undefined ? [] : [keyOf(value)];
  }
}

function keysOf(values: readonly Value[]): Set<unknown> {
  return new Set(values.map(keyOf));
}

/** Equal values have equal keys. Others may share one: the filter itself still looks at each document. */
function keyOf(value: Value): unknown {
  if (value instanceof Reference) return value.path;
  if (value instanceof Timestamp) return value.seconds;
  return typeof value === 'object' && value !== null ? 'object' : value;
}
