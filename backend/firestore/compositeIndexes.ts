/**
 * The hosted database refuses a query that filters by one field and sorts by another unless a composite index was
 * declared for it. The local one needs none.
 */
import { DOCUMENT_ID, type Filter, type Order, type Query } from './model.ts';
import { idOf } from './paths.ts';

interface IndexField {
  readonly fieldPath: string;
  readonly order?: string;
  readonly arrayConfig?: string;
}

/** An entry of `firestore.indexes.json`. */
export interface CompositeIndex {
  readonly collectionGroup: string;
  readonly queryScope: string;
  readonly fields: readonly IndexField[];
}

type Comparison = Extract<Filter, { op: string }>;

export function missingIndexes(query: Query, indexes: readonly CompositeIndex[]): CompositeIndex[] {
  const collectionGroup = idOf(query.collection);
  const own = indexes.filter((index) => index.collectionGroup === collectionGroup);
  // The SDK has already added the fields of range filters to the order, and the id at its end.
  const sorted = (query.orderBy ?? []).filter(({ field }) => field[0] !== DOCUMENT_ID[0]).map(sortedField);

  return alternativesOf(query.where).flatMap((comparisons) => {
    const matched = comparisons
      .flatMap(matchedField)
      .filter(({ fieldPath }) => !sorted.some((field) => field.fieldPath === fieldPath));
    const fields = [...matched, ...sorted];
    // Every field has an index of its own, and these can be joined as long as nothing is sorted.
    if (sorted.length === 0 || fields.length === 1 || isServed(matched, sorted, own)) return [];
    return [{ collectionGroup, queryScope: 'COLLECTION', fields }];
  });
}

/** Indexes that end in the same order can be joined: together they must hold every matched field, and no other. */
function isServed(matched: IndexField[], sorted: IndexField[], indexes: readonly CompositeIndex[]): boolean {
  const wanted = matched.map(nameOf);
  const fitting = indexes
    .map(({ fields }) => fields.map(nameOf))
    .filter((names) => names.slice(-sorted.length).join() === sorted.map(nameOf).join())
    .map((names) => names.slice(0, -sorted.length))
    .filter((names) => names.every((name) => wanted.includes(name)));
  return fitting.length > 0 && wanted.every((name) => fitting.flat().includes(name));
}

/** Each branch of an "or" is a query of its own. */
export function alternativesOf(filter: Filter | undefined): Comparison[][] {
  if (!filter) return [[]];
  if ('op' in filter) return [[filter]];
  if ('any' in filter) return filter.any.flatMap(alternativesOf);
  return filter.all.reduce<Comparison[][]>(
    (heads, part) => heads.flatMap((head) => alternativesOf(part).map((tail) => [...head, ...tail])),
    [[]],
  );
}

function matchedField({ field, op }: Comparison): IndexField[] {
  const fieldPath = field.join('.');
  if (op === 'array-contains' || op === 'array-contains-any') return [{ fieldPath, arrayConfig: 'CONTAINS' }];
  return (op === '==' || op === 'in') && fieldPath !== DOCUMENT_ID[0] ? [{ fieldPath, order: 'ASCENDING' }] : [];
}

function sortedField({ field, direction }: Order): IndexField {
  return { fieldPath: field.join('.'), order: direction === 'asc' ? 'ASCENDING' : 'DESCENDING' };
}

function nameOf({ fieldPath, order, arrayConfig }: IndexField): string {
  return `${fieldPath} ${order ?? arrayConfig}`;
}
