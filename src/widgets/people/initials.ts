/** "AL" for "ana lópez ruiz". */
export function initialsOf(name: string): string {
  const words = name.trim().split(/\s+/).slice(0, 2);
  return words
    .map(([first = '']) => first)
    .join('')
    .toUpperCase();
}
