/*
 * Checks on a simulated clock that `withDeadline` passes on a timely result, clears its timer and
 * otherwise rejects.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { withDeadline } from './deadline';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('what takes too long fails, what is done in time leaves no timer behind', async () => {
  expect(await withDeadline(Promise.resolve(1), 100, 'late')).toBe(1);
  await vi.advanceTimersByTimeAsync(0);
  expect(vi.getTimerCount()).toBe(0);

  // The expectation is attached before the clock moves, so the rejection is already handled when
  // it comes.
  const late = expect(withDeadline(new Promise(() => {}), 100, 'late')).rejects.toThrow('late');
  await vi.advanceTimersByTimeAsync(100);
  await late;
});
