import { ConsecutiveNumbers } from '@shopify/flash-list/dist/recyclerview/helpers/ConsecutiveNumbers';
import type { RVLayoutManager } from '@shopify/flash-list/dist/recyclerview/layout-managers/LayoutManager';
import { expect, test } from 'vitest';
import { RVEngagedIndicesTrackerImpl } from './renderedRows';

const ROW = 300;
const WINDOW = 800;

const rows = {
  getWindowsSize: () => ({ width: 400, height: WINDOW }),
  getLayoutSize: () => ({ width: 400, height: 100 * ROW }),
  isHorizontal: () => false,
  getVisibleLayouts: (start: number, end: number) =>
    new ConsecutiveNumbers(Math.floor(start / ROW), Math.ceil(end / ROW) - 1),
} as unknown as RVLayoutManager;

test('scrolling renders the list once for each new row, and always all rows in the window', () => {
  const tracker = new RVEngagedIndicesTrackerImpl();
  let renders = 0;
  const scrollTo = (offset: number, velocity: number) => {
    if (tracker.updateScrollOffset(offset, { x: 0, y: velocity }, rows)) renders += 1;
    const { startIndex, endIndex } = tracker.getEngagedIndices();
    expect(startIndex * ROW).toBeLessThanOrEqual(offset);
    expect((endIndex + 1) * ROW).toBeGreaterThanOrEqual(offset + WINDOW);
  };

  scrollTo(10 * ROW, 1);
  renders = 0;
  for (let offset = 10 * ROW; offset <= 30 * ROW; offset += 50) scrollTo(offset, 1);
  expect(renders).toBe(20);
  for (let offset = 30 * ROW; offset >= 10 * ROW; offset -= 50) scrollTo(offset, -1);
  expect(renders).toBeLessThan(45);
});

test('rows that have left the data leave the list at once', () => {
  const tracker = new RVEngagedIndicesTrackerImpl();
  tracker.updateScrollOffset(0, { x: 0, y: 1 }, rows);
  const shorter = { ...rows, getVisibleLayouts: () => new ConsecutiveNumbers(0, 0) } as unknown as RVLayoutManager;
  expect(tracker.updateScrollOffset(0, undefined, shorter)?.toArray()).toEqual([0]);
  expect(tracker.getEngagedIndices().toArray()).toEqual([0]);
});
