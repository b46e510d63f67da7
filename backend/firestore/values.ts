import { type FieldPath, GeoPoint, Reference, Timestamp, type Value, type ValueMap } from './model.ts';

export function isMap(value: Value | undefined): value is ValueMap {
  return (
    typeof value === 'object' &&
    value !== null &&
    !Array.isArray(value) &&
    !(value instanceof Timestamp) &&
    !(value instanceof Reference) &&
    !(value instanceof GeoPoint) &&
    !(value instanceof Uint8Array)
  );
}

export function valueAt(fields: ValueMap, path: FieldPath): Value | undefined {
  let value: Value | undefined = fields;
  for (const name of path) {
    // A field may be called "constructor": what objects inherit is no field.
    if (!isMap(value) || !Object.hasOwn(value, name)) return undefined;
    value = value[name];
  }
  return value;
}

export function sameValue(a: Value, b: Value): boolean {
  return compareValues(a, b) === 0;
}

/** The order of all values: first by kind, then within it. Values that compare as 0 are equal. */
export function compareValues(a: Value, b: Value): number {
  if (a === b) return 0;
  if (typeof a === 'string' && typeof b === 'string') return compareText(a, b);
  if (typeof a === 'number' && typeof b === 'number') return compareNumbers(a, b);
  if (typeof a === 'boolean' && typeof b === 'boolean') return Number(a) - Number(b);
  if (a instanceof Timestamp && b instanceof Timestamp) return a.seconds - b.seconds || a.nanos - b.nanos;
  if (a instanceof Reference && b instanceof Reference) return comparePaths(a.path, b.path);
  if (a instanceof GeoPoint && b instanceof GeoPoint) {
    return compareNumbers(a.latitude, b.latitude) || compareNumbers(a.longitude, b.longitude);
  }
  if (a instanceof Uint8Array && b instanceof Uint8Array) return Buffer.compare(a, b);
  if (Array.isArray(a) && Array.isArray(b)) return compareLists(a, b, compareValues);
  if (isMap(a) && isMap(b)) return compareMaps(a, b);
  return kindOf(a) - kindOf(b);
}

/** The place of a value's kind in the order of all values. */
export function kindOf(value: Value): number {
  if (value === null) return 0;
  if (typeof value === 'boolean') return 1;
  if (typeof value === 'number') return 2;
  if (value instanceof Timestamp) return 3;
  if (typeof value === 'string') return 4;
  if (value instanceof Uint8Array) return 5;
  if (value instanceof Reference) return 6;
  if (value instanceof GeoPoint) return 7;
  return Array.isArray(value) ? 8 : 9;
}

/** By the bytes of UTF-8, which differs from JavaScript's own order where one text has an emoji. */
export function compareText(a: string, b: string): number {
  if (a === b) return 0;
  const length = Math.min(a.length, b.length);
  for (let index = 0; index < length; index += 1) {
    const left = a.charCodeAt(index);
    const right = b.charCodeAt(index);
    if (left === right) continue;
    const leftIsHalf = isHalfCharacter(left);
    return leftIsHalf === isHalfCharacter(right) ? left - right : leftIsHalf ? 1 : -1;
  }
  return a.length - b.length;
}

function isHalfCharacter(unit: number): boolean {
  return unit >= 0xd800 && unit <= 0xdfff;
}

/** NaN equals itself and comes before all other numbers. */
function compareNumbers(a: number, b: number): number {
  if (a < b) return -1;
  if (a > b) return 1;
  return Number(Number.isNaN(b)) - Number(Number.isNaN(a));
}

/** Segment by segment: "a/b" comes before "a-/b", although "-" comes before "/". */
function comparePaths(a: string, b: string): number {
  return compareLists(a.split('/'), b.split('/'), compareText);
}

function compareMaps(a: ValueMap, b: ValueMap): number {
  const entries = (map: ValueMap) => Object.entries(map).sort(([left], [right]) => compareText(left, right));
  return compareLists(
    entries(a),
    entries(b),
    ([aName, aValue], [bName, bValue]) => compareText(aName, bName) || compareValues(aValue, bValue),
  );
}

function compareLists<T>(a: readonly T[], b: readonly T[], compare: (a: T, b: T) => number): number {
  for (const [index, left] of a.entries()) {
    const right = b[index];
    if (right === undefined) return 1;
    const order = compare(left, right);
    if (order !== 0) return order;
  }
  return a.length - b.length;
}
