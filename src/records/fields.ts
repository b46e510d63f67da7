/*
 * Records carry the same thing under several names. Two rules decide which one counts; each place names its own order.
 */

type Fields = Readonly<Record<string, unknown>> | null | undefined;

export function isFields(value: unknown): value is Readonly<Record<string, unknown>> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** The first field that holds something, as trimmed text: an empty one doesn't count. */
export function firstFilled(fields: Fields, names: readonly string[]): string {
  const name = names.find((candidate) => fields?.[candidate]);
  return name ? String(fields?.[name]).trim() : '';
}

/** The first value that is there at all, be it empty, as trimmed text. */
export function firstPresent(...values: readonly unknown[]): string {
  return String(values.find((value) => value !== undefined && value !== null) ?? '').trim();
}
