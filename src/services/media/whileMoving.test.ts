import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { whileMoving } from './whileMoving';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

test('a transfer may take any time as long as it moves, and is cut off when it stands still', async () => {
  let moved = () => {};
  let cut: AbortSignal | undefined;
  const transfer = whileMoving(1000, (tell, signal) => {
    moved = tell;
    cut = signal;
    return new Promise(() => {});
  });
  const outcome = expect(transfer).rejects.toThrow('media-upload-failed');
  for (let second = 0; second < 5; second += 1) {
    vi.advanceTimersByTime(900);
    moved();
  }
  expect(cut?.aborted).toBe(false);
  vi.advanceTimersByTime(1000);
  await outcome;
  expect(cut?.aborted).toBe(true);
});

test('time that the app has slept through is no standstill', () => {
  let cut: AbortSignal | undefined;
  whileMoving(1000, (_tell, signal) => {
    cut = signal;
    return new Promise(() => {});
  }).catch(() => undefined);
  vi.setSystemTime(Date.now() + 600_000);
  vi.advanceTimersByTime(1000);
  expect(cut?.aborted).toBe(false);
  vi.advanceTimersByTime(1000);
  expect(cut?.aborted).toBe(true);
});
