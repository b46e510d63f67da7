import { Refusal } from '../errors.ts';
import { isObject, type JsonObject } from '../http/exchange.ts';
import { type Codec, checkDepth, listOf, malformed, objectOf, parseFieldPath } from './codec.ts';
import { fieldFilters } from './filters.ts';
import { MOST_CONDITIONS } from './limits.ts';
import type { Cursor, Filter, Operator, Order, QueriedField, Query } from './model.ts';

const OPERATORS = new Map<unknown, Operator>([
  ['LESS_THAN', '<'],
  ['LESS_THAN_OR_EQUAL', '<='],
  ['GREATER_THAN', '>'],
  ['GREATER_THAN_OR_EQUAL', '>='],
  ['EQUAL', '=='],
  ['NOT_EQUAL', '!='],
  ['ARRAY_CONTAINS', 'array-contains'],
  ['ARRAY_CONTAINS_ANY', 'array-contains-any'],
  ['IN', 'in'],
  ['NOT_IN', 'not-in'],
]);

/** Comparisons with null and NaN travel without an operand. */
const UNARY_OPERATORS = new Map<unknown, { op: Operator; value: null | number }>([
  ['IS_NULL', { op: '==', value: null }],
  ['IS_NOT_NULL', { op: '!=', value: null }],
  ['IS_NAN', { op: '==', value: Number.NaN }],
  ['IS_NOT_NAN', { op: '!=', value: Number.NaN }],
]);

export function decodeQuery(codec: Codec, parentPath: string, json: unknown): Query {
  const query = objectOf(json);
  const where = query.where === undefined ? undefined : decodeFilter(codec, query.where);
  const orderBy = listOf(query.orderBy).map(decodeOrder);
  if ((where ? fieldFilters(where).length : 0) + orderBy.length > MOST_CONDITIONS) {
    throw new Refusal('INVALID_ARGUMENT', `A query takes at most ${MOST_CONDITIONS} filters and orders.`);
  }
  return {
    collection: decodeCollection(parentPath, query.from),
    where,
    orderBy,
    start: decodeCursor(codec, query.startAt),
    end: decodeCursor(codec, query.endAt),
    limit: decodeLimit(query.limit),
  };
}

function decodeCollection(parentPath: string, json: unknown): string {
  const [from, ...others] = listOf(json).map(objectOf);
  if (typeof from?.collectionId !== 'string' || others.length > 0) throw malformed('collection');
  if (from.allDescendants === true) {
    throw new Refusal('UNIMPLEMENTED', 'Queries over all collections of one name are not supported.');
  }
  return parentPath === '' ? from.collectionId : `${parentPath}/${from.collectionId}`;
}

function decodeFilter(codec: Codec, json: unknown, depth = 0): Filter {
  const { compositeFilter, fieldFilter, unaryFilter } = objectOf(json);
  if (isObject(compositeFilter)) {
    checkDepth(depth);
    const parts = listOf(compositeFilter.filters).map((part) => decodeFilter(codec, part, depth + 1));
    return compositeFilter.op === 'OR' ? { any: parts } : { all: parts };
  }
  if (isObject(fieldFilter)) {
    const op = OPERATORS.get(fieldFilter.op);
    if (op) return { field: decodeField(fieldFilter), op, value: codec.decodeValue(fieldFilter.value) };
  }
  if (isObject(unaryFilter)) {
    const comparison = UNARY_OPERATORS.get(unaryFilter.op);
    if (comparison) return { field: decodeField(unaryFilter), ...comparison };
  }
  throw malformed('filter');
}

function decodeOrder(json: unknown): Order {
  const order = objectOf(json);
  return { field: decodeField(order), direction: order.direction === 'DESCENDING' ? 'desc' : 'asc' };
}

/** A client may ask for names that no record has. It finds nothing then. */
function decodeField(json: JsonObject): QueriedField {
  return parseFieldPath(objectOf(json.field).fieldPath) as unknown as QueriedField;
}

function decodeCursor(codec: Codec, json: unknown): Cursor | undefined {
  if (json === undefined) return undefined;
  const cursor = objectOf(json);
  return { values: codec.decodeValues(cursor.values), before: cursor.before === true };
}

function decodeLimit(json: unknown): number | undefined {
  if (json === undefined) return undefined;
  if (Number.isSafeInteger(json) && Number(json) >= 0) return Number(json);
  throw malformed('limit');
}
