/*
 * Readers for stored fields and server answers. Another user may have written any value into any field, and
 * `String(value)` or `Number(value)` throws on some maps. These take only what has the right type.
 *
 * Records carry the same fact under several names: `readers.ts` has the orders in which screens look for it.
 */
export type Fields = Readonly<Record<string, unknown>>;

export function isFields(value: unknown): value is Fields {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** The map itself, or an empty one. */
export function fieldsOf(value: unknown): Fields {
  return isFields(value) ? value : {};
}

/** The list itself, or an empty one. */
export function listOf(value: unknown): readonly unknown[] {
  return Array.isArray(value) ? value : [];
}

function isTextual(value: unknown): value is string | number {
  return typeof value === 'string' || (typeof value === 'number' && Number.isFinite(value));
}

/** A text as it is stored, a number as its digits, anything else as "". */
export function textOf(value: unknown): string {
  return isTextual(value) ? String(value) : '';
}

/** The texts in a stored list. */
export function textsOf(value: unknown): string[] {
  return listOf(value).filter((entry) => typeof entry === 'string');
}

/** A finite number, also one that is stored as text. */
export function numberOf(value: unknown, fallback = 0): number {
  const number = typeof value === 'string' && value.trim() !== '' ? Number(value) : value;
  return typeof number === 'number' && Number.isFinite(number) ? number : fallback;
}

/** A counter: never below 0. */
export function countOf(value: unknown): number {
  return Math.max(0, numberOf(value));
}

/** The first of the named fields that holds a text which isn't empty, trimmed. */
export function firstFilled<Kind extends object>(
  fields: Kind | null | undefined,
  names: readonly (keyof Kind & string)[],
): string {
  return (names.map((name) => textOf(fields?.[name] || '')).find(Boolean) ?? '').trim();
}

/** The first of the named fields that holds a text at all, even an empty one, trimmed. */
export function firstPresentIn<Kind extends object>(
  fields: Kind | null | undefined,
  names: readonly (keyof Kind & string)[],
): string {
  return firstPresent(...names.map((name) => fields?.[name]));
}

/** The first of the values that is a text at all, even an empty one, trimmed. */
export function firstPresent(...values: readonly unknown[]): string {
  return textOf(values.find(isTextual)).trim();
}
