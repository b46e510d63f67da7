/** The width of the hub's panel, and whether its groups stand in two columns. */
export function hubLayout(windowWidth: number, fontScale: number): { width: number; twoColumns: boolean } {
  const width = windowWidth >= 768 ? Math.min(windowWidth - 64, 760) : Math.max(0, Math.min(windowWidth - 20, 460));
  return { width, twoColumns: width >= 620 && fontScale < 1.4 };
}
