interface Listed {
  id?: unknown;
}

/** Keeps the first item of each id, and drops items without one. */
export function eachOnce<T extends Listed>(items: readonly (T | undefined)[]): T[] {
  const byId = new Map<unknown, T>();
  for (const item of items) if (item?.id && !byId.has(item.id)) byId.set(item.id, item);
  return [...byId.values()];
}

/** Takes from both lists in turn. */
export function combineContent<T extends Listed>(first: readonly T[], second: readonly T[]): T[] {
  const length = Math.max(first.length, second.length);
  return eachOnce(Array.from({ length }, (_, index) => [first[index], second[index]]).flat());
}

/** Orders `next` so that items which were in `previous` keep their order, and new ones follow. */
export function preserveContentOrder<T extends Listed>(previous: readonly Listed[], next: readonly T[]): T[] {
  const items = eachOnce(next);
  const byId = new Map(items.map((item) => [item.id, item]));
  return eachOnce([...previous.map(({ id }) => byId.get(id)), ...items]);
}

/** Puts one extra item after the first item of the main list, and one more after every third from there. */
export function mixHomeMedia<T extends Listed>(main: readonly T[], extra: readonly T[]): T[] {
  const known = new Set(main.map(({ id }) => id));
  const rest = eachOnce(extra).filter(({ id }) => !known.has(id));
  const mixed = main.flatMap((item, index) => (index % 3 === 0 ? [item, ...rest.splice(0, 1)] : [item]));
  return [...mixed, ...rest];
}
