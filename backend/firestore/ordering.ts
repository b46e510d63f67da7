import { fieldFilters, isDocumentId, isSameField, type Test } from './filters.ts';
import { DOCUMENT_ID, type Operator, type Order, type Query, type StoredDocument } from './model.ts';
import { compareText, compareValues, valueAt } from './values.ts';

export type Compare = (a: StoredDocument, b: StoredDocument) => number;

const UNEQUAL: readonly Operator[] = ['<', '<=', '>', '>=', '!=', 'not-in'];

/**
 * The query's own orders, then each field it compares for inequality, then the document id: so two
 * documents never tie. What the query leaves open goes in its last direction.
 */
export function ordersOf(query: Query): Order[] {
  const orders = [...(query.orderBy ?? [])];
  const direction = orders.at(-1)?.direction ?? 'asc';
  const compared = query.where ? fieldFilters(query.where).filter(({ op }) => UNEQUAL.includes(op)) : [];
  const fields = compared
    .map(({ field }) => field)
    .filter((field) => !isDocumentId(field))
    .sort((a, b) => compareValues([...a], [...b]));
  for (const field of [...fields, DOCUMENT_ID]) {
    if (!orders.some((order) => isSameField(order.field, field))) orders.push({ field, direction });
  }
  return orders;
}

export function compareBy(orders: readonly Order[]): Compare {
  const steps = orders.map(({ field, direction }): Compare => {
    const compare: Compare = isDocumentId(field)
      ? (a, b) => compareText(a.path, b.path)
      : (a, b) => compareValues(valueAt(a.fields, field) ?? null, valueAt(b.fields, field) ?? null);
    return direction === 'asc' ? compare : (a, b) => compare(b, a);
  });
  return (a, b) => {
    for (const step of steps) {
      const order = step(a, b);
      if (order !== 0) return order;
    }
    return 0;
  };
}

/** An ordered list leaves out the documents that lack one of its fields. */
export function hasFieldsOf(orders: readonly Order[]): Test {
  const fields = orders.map(({ field }) => field).filter((field) => !isDocumentId(field));
  return (document) => fields.every((field) => valueAt(document.fields, field) !== undefined);
}
