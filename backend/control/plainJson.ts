import { Refusal } from '../errors.ts';
import { type Fields, Reference, Timestamp, type Value } from '../firestore/model.ts';
import { isMap } from '../firestore/values.ts';
import { isObject, type JsonObject } from '../http/exchange.ts';

/**
 * Stored values as people write them in tests: plain JSON, with `{"$ref": "users/ana"}`,
 * `{"$time": "2026-01-02T03:04:05.000Z"}` and `{"$bytes": "base64"}` for what JSON lacks. A `$time`
 * may also be a number of milliseconds from now.
 */
export function fromPlain(object: JsonObject): Fields {
  return Object.fromEntries(Object.entries(object).map(([name, value]) => [name, stored(value)]));
}

export function toPlain(value: Value): unknown {
  if (value instanceof Reference) return { $ref: value.path };
  if (value instanceof Timestamp) return { $time: new Date(value.toMillis()).toISOString() };
  if (value instanceof Uint8Array) return { $bytes: Buffer.from(value).toString('base64') };
  if (Array.isArray(value)) return value.map(toPlain);
  return isMap(value)
    ? Object.fromEntries(Object.entries(value).map(([name, entry]) => [name, toPlain(entry)]))
    : value;
}

function stored(value: unknown): Value {
  if (value === null || typeof value === 'string' || typeof value === 'number' || typeof value === 'boolean')
    return value;
  if (Array.isArray(value)) return value.map(stored);
  if (!isObject(value)) throw new TypeError('JSON holds no such value.');
  if (typeof value.$ref === 'string') return new Reference(value.$ref);
  if (typeof value.$bytes === 'string') return new Uint8Array(Buffer.from(value.$bytes, 'base64'));
  if (value.$time !== undefined) return timeOf(value.$time);
  return fromPlain(value);
}

function timeOf(time: unknown): Timestamp {
  const millis = typeof time === 'number' ? Date.now() + time : Date.parse(String(time));
  if (Number.isNaN(millis)) throw new Refusal('INVALID_ARGUMENT', `"${time}" is no time.`);
  return Timestamp.fromMillis(millis);
}
