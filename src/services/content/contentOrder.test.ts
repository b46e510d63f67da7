/*
 * Spells lists as strings, one letter per item id, to check the merging orders and their removal
 * of duplicates.
 */
import { expect, test } from 'vitest';
import { combineContent, mixHomeMedia, preserveContentOrder } from './contentOrder';

/**
 * A space becomes an empty id, which `eachOnce` drops: "A C" ends as "AC".
 */
const items = (ids: string) => [...ids].map((id) => ({ id: id.trim() }));
const ids = (list: { id: string }[]) => list.map(({ id }) => id).join('');

test.each([
  [combineContent, 'ABC', 'BD', 'ABDC'],
  [combineContent, 'A C', '', 'AC'],
  [preserveContentOrder, 'ABCD', 'XDBB', 'BDX'],
  [mixHomeMedia, 'abcde', 'XYZ', 'aXbcdYeZ'],
  [mixHomeMedia, 'ab', 'bXX', 'aXb'],
  [mixHomeMedia, '', 'XYX', 'XY'],
])('%o of %s and %s is %s', (order, first, second, result) => {
  expect(ids(order(items(first), items(second)))).toBe(result);
});
