import { Refusal } from '../errors.ts';
import {
  DOCUMENT_ID,
  type FieldPath,
  type Filter,
  type Operator,
  Reference,
  type StoredDocument,
  type Value,
} from './model.ts';
import { compareValues, kindOf, sameValue, valueAt } from './values.ts';

export type FieldFilter = Extract<Filter, { op: Operator }>;
export type Test = (document: StoredDocument) => boolean;

const TAKING_LISTS: readonly Operator[] = ['in', 'not-in', 'array-contains-any'];
const MOST_ALTERNATIVES = 30;
const MOST_EXCLUSIONS = 10;

export function isSameField(a: FieldPath, b: FieldPath): boolean {
  return a.length === b.length && a.every((name, index) => name === b[index]);
}

export function isDocumentId(field: FieldPath): boolean {
  return isSameField(field, DOCUMENT_ID);
}

export function fieldOf(document: StoredDocument, field: FieldPath): Value | undefined {
  return isDocumentId(field) ? new Reference(document.path) : valueAt(document.fields, field);
}

/** Every comparison that a filter makes, however deep. */
export function fieldFilters(filter: Filter): FieldFilter[] {
  if ('all' in filter) return filter.all.flatMap(fieldFilters);
  if ('any' in filter) return filter.any.flatMap(fieldFilters);
  return [filter];
}

/** The comparisons that every match has to pass. */
export function requiredFilters(filter: Filter | undefined): FieldFilter[] {
  if (!filter || 'any' in filter) return [];
  return 'all' in filter ? filter.all.flatMap(requiredFilters) : [filter];
}

/** The values that a filter compares with, whether it takes one or a list. */
export function operandsOf({ op, value }: FieldFilter): readonly Value[] {
  return TAKING_LISTS.includes(op) ? listOf(value) : [value];
}

export function checkFilter(filter: Filter): void {
  for (const part of fieldFilters(filter)) {
    const { length } = operandsOf(part);
    if (length === 0) throw new Refusal('INVALID_ARGUMENT', `"${part.op}" needs a list with at least one value.`);
    if (part.op === 'not-in' && length > MOST_EXCLUSIONS) {
      throw new Refusal('INVALID_ARGUMENT', `"not-in" takes at most ${MOST_EXCLUSIONS} values.`);
    }
  }
  if (alternativesOf(filter) > MOST_ALTERNATIVES) {
    throw new Refusal('INVALID_ARGUMENT', `A query may ask for at most ${MOST_ALTERNATIVES} alternatives.`);
  }
}

/** How many plain "and" queries the filter stands for: an "in" with 5 values beside one with 2 makes 10. */
function alternativesOf(filter: Filter): number {
  if ('all' in filter) return filter.all.reduce((product, part) => product * alternativesOf(part), 1);
  if ('any' in filter) return filter.any.reduce((sum, part) => sum + alternativesOf(part), 0);
  return filter.op === 'not-in' ? 1 : operandsOf(filter).length;
}

export function testOf(filter: Filter): Test {
  if ('all' in filter) {
    const tests = filter.all.map(testOf);
    return (document) => tests.every((test) => test(document));
  }
  if ('any' in filter) {
    const tests = filter.any.map(testOf);
    return (document) => tests.some((test) => test(document));
  }
  const { field, op, value: operand } = filter;
  const accepts = COMPARISONS[op];
  return (document) => {
    const value = fieldOf(document, field);
    return value !== undefined && accepts(value, operand);
  };
}

const COMPARISONS: Record<Operator, (value: Value, operand: Value) => boolean> = {
  '==': sameValue,
  '!=': (value, operand) => value !== null && !sameValue(value, operand),
  '<': (value, operand) => isSameKind(value, operand) && compareValues(value, operand) < 0,
  '<=': (value, operand) => isSameKind(value, operand) && compareValues(value, operand) <= 0,
  '>': (value, operand) => isSameKind(value, operand) && compareValues(value, operand) > 0,
  '>=': (value, operand) => isSameKind(value, operand) && compareValues(value, operand) >= 0,
  in: (value, operand) => includes(operand, value),
  // A list that names null excludes everything.
  'not-in': (value, operand) => value !== null && !includes(operand, null) && !includes(operand, value),
  'array-contains': includes,
  'array-contains-any': (value, operand) => listOf(value).some((entry) => includes(operand, entry)),
};

function includes(list: Value, wanted: Value): boolean {
  return listOf(list).some((entry) => sameValue(entry, wanted));
}

function listOf(value: Value): readonly Value[] {
  return Array.isArray(value) ? value : [];
}

function isSameKind(a: Value, b: Value): boolean {
  return kindOf(a) === kindOf(b);
}
