/** Takes an entry out of a selection, or adds it at the end. */
export function toggled<T>(selection: readonly T[], entry: T): T[] {
  return selection.includes(entry) ? selection.filter((other) => other !== entry) : [...selection, entry];
}
