/** The most values that one query may compare with. */
export const MOST_QUERY_VALUES = 30;

/** Cuts a list into parts of at most `size`, since queries and batches take only so many values. */
export function inParts<T>(list: readonly T[], size: number): T[][] {
  return Array.from({ length: Math.ceil(list.length / size) }, (_, part) => list.slice(part * size, (part + 1) * size));
}
