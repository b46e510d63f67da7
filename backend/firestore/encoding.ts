import { GeoPoint, Reference, Timestamp, type Value, type ValueMap } from './model.ts';
import { isMap } from './values.ts';

type Json = null | boolean | number | string | Json[] | JsonMap;
interface JsonMap {
  [name: string]: Json;
}

/**
 * Documents are stored as JSON. A kind that JSON lacks becomes a map with one "$" name, such as
 * {"$time": [1767225600, 5000]}; a stored map that could be mistaken for one is wrapped as {"$map": …}.
 */
export function encodeFields(fields: ValueMap): string {
  return JSON.stringify(encodeMap(fields));
}

/** The fields come back frozen, as they were when they were stored. */
export function decodeFields(text: string): ValueMap {
  return decodeMap(JSON.parse(text));
}

function encodeMap(map: ValueMap): JsonMap {
  const json: JsonMap = {};
  for (const [name, value] of Object.entries(map)) json[name] = encode(value);
  return json;
}

function encode(value: Value): Json {
  if (typeof value === 'number') return encodeNumber(value);
  if (typeof value !== 'object' || value === null) return value;
  if (value instanceof Timestamp) return { $time: [value.seconds, value.nanos] };
  if (value instanceof Reference) return { $ref: value.path };
  if (value instanceof GeoPoint) return { $geo: [value.latitude, value.longitude] };
  if (value instanceof Uint8Array) return { $bytes: Buffer.from(value).toString('base64') };
  if (!isMap(value)) return value.map(encode);
  return markOf(value) ? { $map: encodeMap(value) } : encodeMap(value);
}

function encodeNumber(value: number): Json {
  if (Object.is(value, -0)) return { $number: '-0' };
  return Number.isFinite(value) ? value : { $number: String(value) };
}

function decodeMap(json: JsonMap): ValueMap {
  const map: ValueMap = {};
  for (const [name, value] of Object.entries(json)) map[name] = decode(value);
  return Object.freeze(map);
}

function decode(json: Json): Value {
  if (typeof json !== 'object' || json === null) return json;
  if (Array.isArray(json)) {
    const list = json.map(decode);
    Object.freeze(list);
    return list;
  }
  const mark = markOf(json);
  return mark ? decodeMarked(mark, json[mark]) : decodeMap(json);
}

function decodeMarked(mark: string, content: Json | undefined): Value {
  switch (mark) {
    case '$time':
      return new Timestamp(...(content as [number, number]));
    case '$ref':
      return new Reference(content as string);
    case '$geo':
      return new GeoPoint(...(content as [number, number]));
    case '$bytes':
      return new Uint8Array(Buffer.from(content as string, 'base64'));
    case '$number':
      return Number(content);
    case '$map':
      return decodeMap(content as JsonMap);
    default:
      throw new Error(`A stored document holds an unknown kind of value: ${mark}`);
  }
}

function markOf(map: object): string | undefined {
  const [name] = Object.keys(map);
  return name?.startsWith('$') ? name : undefined;
}
