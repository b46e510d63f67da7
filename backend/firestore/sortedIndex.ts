import type { Test } from './filters.ts';
import type { Order, StoredDocument } from './model.ts';
import { type Compare, compareBy, hasFieldsOf } from './ordering.ts';
import type { Span } from './span.ts';

/** A collection's documents in one order. */
export class SortedIndex {
  readonly #documents: StoredDocument[];
  readonly #compare: Compare;
  readonly #belongs: Test;

  constructor(documents: Iterable<StoredDocument>, orders: readonly Order[]) {
    this.#compare = compareBy(orders);
    this.#belongs = hasFieldsOf(orders);
    this.#documents = [...documents].filter(this.#belongs).sort(this.#compare);
  }

  within(span: Span): StoredDocument[] {
    const start = this.#endOf(span.isBefore);
    const end = this.#endOf((document) => !span.isPast(document));
    return this.#documents.slice(start, end);
  }

  add(document: StoredDocument): void {
    if (this.#belongs(document)) this.#documents.splice(this.#placeOf(document), 0, document);
  }

  remove(document: StoredDocument): void {
    if (this.#belongs(document)) this.#documents.splice(this.#placeOf(document), 1);
  }

  #placeOf(document: StoredDocument): number {
    return this.#endOf((other) => this.#compare(other, document) < 0);
  }

  /** Where the documents end that pass the test: all that do must come before all that do not. */
  #endOf(test: Test): number {
    let low = 0;
    let high = this.#documents.length;
    while (low < high) {
      const middle = (low + high) >>> 1;
      const document = this.#documents[middle];
      if (document && test(document)) low = middle + 1;
      else high = middle;
    }
    return low;
  }
}
