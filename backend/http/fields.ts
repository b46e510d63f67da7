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
  const fits = (entry: string) =>
    rule instanceof RegExp ? rule.test(entry) : entry.length >= (rule.min ?? 0) && entry.length <= rule.max;
  if (typeof value === 'string' && fits(value)) return value;
  throw invalid(name);
}

/** An id that may stand in a document path. */
export function recordId(data: JsonObject, name: string): string {
  const value = data[name];
  if (isRecordId(value)) return value;
  throw invalid(name);
}

export function texts(data: JsonObject, name: string, pattern: RegExp, max: number): string[] {
  const value = data[name];
  const fits = (entry: unknown) => typeof entry === 'string' && pattern.test(entry);
  if (Array.isArray(value) && value.length <= max && value.every(fits)) return value;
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
