import { Refusal } from '../errors.ts';
import { fieldOf, isSameField, requiredFilters, type Test } from './filters.ts';
import type { Cursor, Operator, Order, Query, StoredDocument } from './model.ts';
import { compareValues } from './values.ts';

/** The stretch of an ordered list outside of which nothing matches. */
export interface Span {
  readonly isBefore: Test;
  readonly isPast: Test;
}

const FROM: Record<Order['direction'], readonly Operator[]> = { asc: ['==', '>', '>='], desc: ['==', '<', '<='] };
const UP_TO = { asc: FROM.desc, desc: FROM.asc };

/** Follows from the query's cursors and from what its filters demand of the first field in the order. */
export function spanOf(query: Query, orders: readonly Order[]): Span {
  const starts = query.start ? [query.start] : [];
  const ends = query.end ? [query.end] : [];
  if ([...starts, ...ends].some(({ values }) => values.length > orders.length)) {
    throw new Refusal('INVALID_ARGUMENT', 'A cursor has more values than the query has orders.');
  }
  const [first] = orders;
  for (const { field, op, value } of requiredFilters(query.where)) {
    if (!first || !isSameField(field, first.field)) continue;
    const isOpen = op === '<' || op === '>';
    if (FROM[first.direction].includes(op)) starts.push({ values: [value], before: !isOpen });
    if (UP_TO[first.direction].includes(op)) ends.push({ values: [value], before: isOpen });
  }
  return {
    isBefore: (document) => starts.some((cursor) => sideOf(cursor, document, orders) < 0),
    isPast: (document) => ends.some((cursor) => sideOf(cursor, document, orders) > 0),
  };
}

/** Below 0 for a document that lies before the cursor, above 0 for one after it; it never lies on it. */
function sideOf(cursor: Cursor, document: StoredDocument, orders: readonly Order[]): number {
  for (const [index, value] of cursor.values.entries()) {
    const order = orders[index];
    if (!order) break;
    const side = compareValues(fieldOf(document, order.field) ?? null, value);
    if (side !== 0) return order.direction === 'asc' ? side : -side;
  }
  return cursor.before ? 1 : -1;
}
