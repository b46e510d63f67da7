import { hasPiledAccents } from '../../src/records/accents.ts';
import { isRecordId } from '../../src/records/recordId.ts';
import { Refusal } from '../errors.ts';
import { isObject, type JsonObject } from './exchange.ts';

/**
 * Readers for the fields of a request: each gives a value of the kind it names or refuses the call.
 * The client SDK sends null for what its caller left undefined, so null counts as absent.
 */

interface TextRule {
  min?: number;
  max: number;
}

export function text(data: JsonObject, name: string, rule: TextRule | RegExp): string {
  const value = data[name];
  if (isText(value, rule)) return value;
  throw invalid(name);
}

function isText(value: unknown, rule: TextRule | RegExp): value is string {
  if (typeof value !== 'string' || hasPiledAccents(value)) return false;
  return rule instanceof RegExp ? rule.test(value) : value.length >= (rule.min ?? 0) && value.length <= rule.max;
}

/** An id that may stand in a document path. */
export function recordId(data: JsonObject, name: string): string {
  const value = data[name];
  if (isRecordId(value)) return value;
  throw invalid(name);
}

export function texts(data: JsonObject, name: string, pattern: RegExp, max: number): string[] {
  const value = data[name];
  if (Array.isArray(value) && value.length <= max && value.every((entry) => isText(entry, pattern))) return value;
  throw invalid(name);
}

export function choice<T extends string | number>(data: JsonObject, name: string, choices: readonly T[]): T {
  const found = choices.find((entry) => entry === data[name]);
  if (found === undefined) throw invalid(name);
  return found;
}

export function flag(data: JsonObject, name: string): boolean {
  const value = data[name];
  if (typeof value === 'boolean') return value;
  throw invalid(name);
}

export function number(data: JsonObject, name: string): number {
  const value = data[name];
  if (typeof value === 'number') return value;
  throw invalid(name);
}

export function object(data: JsonObject, name: string): JsonObject {
  const value = data[name];
  if (isObject(value)) return value;
  throw invalid(name);
}

export function has(data: JsonObject, name: string): boolean {
  return data[name] !== undefined && data[name] !== null;
}

export function invalid(name: string): Refusal {
  return new Refusal('INVALID_ARGUMENT', `The field "${name}" is missing or not valid.`);
}
