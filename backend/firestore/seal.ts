import { Refusal } from '../errors.ts';
import { GeoPoint, Reference, type StoredDocument, Timestamp, type Value, type ValueMap } from './model.ts';
import { isReserved } from './paths.ts';
import { isMap } from './values.ts';

const DEEPEST = 20;
const LARGEST = 1024 * 1024;

/**
 * A frozen copy of a document's fields. Sorted indexes find a document by its values, so they would
 * lose one that is changed in place.
 */
export function sealFields(fields: ValueMap): ValueMap {
  return sealMap(fields, 0);
}

/** Refuses a document that the hosted service would find too large. */
export function checkSize({ path, fields }: StoredDocument): void {
  const size = sizeOfPath(path) + sizeOf(fields) + 32;
  if (size > LARGEST) {
    throw new Refusal(
      'INVALID_ARGUMENT',
      `Document "${path}" has ${size} bytes, more than the maximum allowed size of ${LARGEST} bytes.`,
    );
  }
}

export function checkFieldName(name: string): void {
  if (name === '' || isReserved(name)) throw new Refusal('INVALID_ARGUMENT', `"${name}" is not a valid field name.`);
}

function sealMap(map: ValueMap, depth: number): ValueMap {
  const copy: ValueMap = {};
  for (const [name, value] of Object.entries(map)) {
    checkFieldName(name);
    copy[name] = seal(value, depth);
  }
  return Object.freeze(copy);
}

function seal(value: Value, depth: number): Value {
  // Not `slice`: on a Buffer that is a view of the same bytes.
  if (value instanceof Uint8Array) return new Uint8Array(value);
  const isList = Array.isArray(value);
  if (!isList && !isMap(value)) return value;
  if (depth === DEEPEST) {
    throw new Refusal('INVALID_ARGUMENT', `Fields are nested deeper than the maximum of ${DEEPEST} levels.`);
  }
  if (!isList) return sealMap(value, depth + 1);
  const copy = value.map((entry) => seal(entry, depth + 1));
  Object.freeze(copy);
  return copy;
}

/** As the hosted service counts, so that what fits here fits there. */
export function sizeOf(value: Value): number {
  if (value === null || typeof value === 'boolean') return 1;
  if (typeof value === 'number' || value instanceof Timestamp) return 8;
  if (typeof value === 'string') return Buffer.byteLength(value) + 1;
  if (value instanceof Uint8Array) return value.length;
  if (value instanceof Reference) return sizeOfPath(value.path);
  if (value instanceof GeoPoint) return 16;
  if (Array.isArray(value)) return value.reduce<number>((size, entry) => size + sizeOf(entry), 0);
  return Object.entries(value).reduce((size, [name, entry]) => size + Buffer.byteLength(name) + 1 + sizeOf(entry), 0);
}

/** Each segment counts one byte more than it has, in place of the slash, and every path 16. */
function sizeOfPath(path: string): number {
  return Buffer.byteLength(path) + 1 + 16;
}
