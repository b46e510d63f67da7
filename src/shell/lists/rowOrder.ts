/** The index of each row in its list. */
const indices = new WeakMap<Element, number>();
const unsorted = new Set<Element>();

/** Moves a reused row to its place in the document, once all rows of this render have told theirs. */
export function moveIntoOrder(row: Element, index: number): void {
  indices.set(row, index);
  const list = row.parentElement;
  if (!list || unsorted.has(list)) return;
  unsorted.add(list);
  queueMicrotask(() => {
    unsorted.delete(list);
    sortRows(list);
  });
}

function sortRows(list: Element) {
  const indexOf = (row: Element) => indices.get(row) ?? 0;
  const rows = [...list.children];
  // A row that moves loses the focus, and is laid out again.
  const staying = longestRising(rows, indexOf);
  let next: Element | null = null;
  for (const row of rows.sort((a, b) => indexOf(b) - indexOf(a))) {
    if (!staying.has(row)) list.insertBefore(row, next);
    next = row;
  }
}

/** The most items that are in order already. */
function longestRising<T>(items: readonly T[], placeOf: (item: T) => number): Set<T> {
  const longestOf = (runs: readonly T[][]) => runs.reduce((a, b) => (b.length > a.length ? b : a), []);
  const runs: T[][] = [];
  for (const item of items) {
    const before = runs.filter((run) => run.every((other) => placeOf(other) < placeOf(item)));
    runs.push([...longestOf(before), item]);
  }
  return new Set(longestOf(runs));
}
