// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { moveIntoOrder } from './rowOrder';

/** The indices of the rows as they stand in the document, and which of them change to what. */
test.each<[string, number[], Record<number, number>, number]>([
  ['scrolling down', [0, 1, 2, 3, 4], { 0: 5, 1: 6 }, 2],
  ['scrolling up', [5, 6, 7, 8, 9], { 9: 4, 8: 3 }, 2],
  ['a jump', [0, 1, 2, 3], { 0: 43, 1: 42, 2: 41, 3: 40 }, 3],
  ['new items above', [0, 1, 2, 3], { 0: 2, 1: 3, 2: 4, 3: 5 }, 0],
])('%s sorts the reused rows, and moves no others', async (_, before, changes, moves) => {
  const list = document.createElement('div');
  const rows = new Map(before.map((index) => [index, list.appendChild(document.createElement('p'))]));
  const place = async (indices: [number, number][]) => {
    for (const [row, index] of indices) {
      const element = rows.get(row);
      if (!element) continue;
      element.textContent = `${index}`;
      moveIntoOrder(element, index);
    }
    await Promise.resolve();
  };
  await place(before.map((index) => [index, index]));
  const move = vi.spyOn(list, 'insertBefore');
  await place(Object.entries(changes).map(([row, index]) => [Number(row), index]));

  const shown = [...list.children].map((row) => Number(row.textContent));
  expect(shown).toEqual(before.map((index) => changes[index] ?? index).sort((a, b) => a - b));
  expect(move).toHaveBeenCalledTimes(moves);
});
