/** The width of the loader's mark: "large" is 48, a number lies between 8 and 128, all else is 24. */
export function loaderSize(size: unknown): number {
  if (typeof size === 'number' && Number.isFinite(size)) return Math.min(128, Math.max(8, size));
  return size === 'large' ? 48 : 24;
}
