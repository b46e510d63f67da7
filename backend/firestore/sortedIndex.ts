import type { Test } from './filters.ts';
import type { Order, StoredDocument } from './model.ts';
import { compareBy, hasFieldsOf } from './ordering.ts';
import { SortedList } from './sortedList.ts';
import type { Span } from './span.ts';

/** A collection's documents in one order. */
export class SortedIndex {
  readonly #documents: SortedList<StoredDocument>;
  readonly #belongs: Test;

  constructor(documents: Iterable<StoredDocument>, orders: readonly Order[]) {
    this.#belongs = hasFieldsOf(orders);
    this.#documents = new SortedList([...documents].filter(this.#belongs), compareBy(orders));
  }

  within(span: Span): StoredDocument[] {
    const start = this.#documents.endOf(span.isBefore);
    const end = this.#documents.endOf((document) => !span.isPast(document));
    return this.#documents.items.slice(start, end);
  }

  add(document: StoredDocument): void {
    if (this.#belongs(document)) this.#documents.add(document);
  }

  remove(document: StoredDocument): void {
    if (this.#belongs(document)) this.#documents.remove(document);
  }
}
