import { operandsOf, requiredFilters, testOf } from './filters.ts';
import { Indexes } from './indexes.ts';
import type { Change, Filter, Operator, Order, Query, StoredDocument, Visible } from './model.ts';
import { compareBy, hasFieldsOf, ordersOf } from './ordering.ts';
import { type Span, spanOf } from './span.ts';
import type { Group } from './valueIndex.ts';

/** To sort one document into a result takes about as long as to walk past this many in an index. */
const SORT_COST = 4;

const EQUALITIES: readonly Operator[] = ['==', 'in', 'array-contains', 'array-contains-any'];

/** One collection in memory. */
export class Collection {
  readonly #documents = new Map<string, StoredDocument>();
  readonly #indexes = new Indexes(this.#documents);

  get size(): number {
    return this.#documents.size;
  }

  get(path: string): StoredDocument | undefined {
    return this.#documents.get(path);
  }

  all(): StoredDocument[] {
    return [...this.#documents.values()];
  }

  apply({ path, before, after }: Change): void {
    if (after) this.#documents.set(path, after);
    else this.#documents.delete(path);
    this.#indexes.replace(before, after);
  }

  find(query: Query, visible: Visible): StoredDocument[] {
    const { where, offset = 0, limit = Number.POSITIVE_INFINITY } = query;
    const matches = where ? testOf(where) : () => true;
    const found: StoredDocument[] = [];
    let skipped = 0;
    for (const document of this.#candidates(query)) {
      if (found.length >= limit) break;
      if (!matches(document) || !visible(document)) continue;
      if (skipped < offset) skipped += 1;
      else found.push(document);
    }
    return found;
  }

  /** All matches and perhaps others, in the query's order. */
  #candidates(query: Query): StoredDocument[] {
    const orders = ordersOf(query);
    const span = spanOf(query, orders);
    const groups = this.#smallestGroups(query.where);
    const grouped = groups ? sizeOf(groups) : this.size;
    const wanted = (query.offset ?? 0) + (query.limit ?? Number.POSITIVE_INFINITY);
    // Where matches lie evenly in the index, this many documents come before the last one wanted.
    const walk = Math.min(this.size, (wanted * this.size) / grouped);
    if (groups && grouped * SORT_COST <= walk) return sorted(groups, orders, span);
    return this.#indexes.sortedBy(orders).within(span);
  }

  /** Of the equalities that every match has to pass, the one that leaves the fewest documents. */
  #smallestGroups(where: Filter | undefined): Group[] | undefined {
    const [smallest] = requiredFilters(where)
      .filter(({ op }) => EQUALITIES.includes(op))
      .map((filter) => this.#indexes.byValueOf(filter).groupsOf(operandsOf(filter)))
      .sort((a, b) => sizeOf(a) - sizeOf(b));
    return smallest;
  }
}

function sorted(groups: readonly Group[], orders: readonly Order[], { isBefore, isPast }: Span): StoredDocument[] {
  const belongs = hasFieldsOf(orders);
  // A document whose list has several of the wanted entries is in several groups.
  return [...new Set(groups.flatMap((group) => [...group]))]
    .filter((document) => belongs(document) && !isBefore(document) && !isPast(document))
    .sort(compareBy(orders));
}

function sizeOf(groups: readonly Group[]): number {
  return groups.reduce((size, group) => size + group.size, 0);
}
