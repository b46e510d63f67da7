// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { AppActivity } from '@/platform/device/appLifecycle';
import { renderHook } from '@/testing/renderHook';
import { useAge } from './useAge';

const device = vi.hoisted(() => ({ change: (_: AppActivity) => {} }));
vi.mock('@/platform/device/appLifecycle', () => ({
  onAppActivity: (listener: typeof device.change) => {
    device.change = listener;
    return () => undefined;
  },
}));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('an age grows while it is shown, and is right again when the app comes back', async () => {
  const age = renderHook(useAge, Date.now());
  expect(age.current).toBe('Ahora');
  await vi.advanceTimersByTimeAsync(5 * 60_000);
  expect(age.current).toBe('Hace 5 min');

  // The app sleeps for a day, and its timers with it.
  vi.setSystemTime(Date.now() + 24 * 60 * 60_000);
  device.change('active');
  await vi.advanceTimersByTimeAsync(0);
  expect(age.current).toBe('Hace 1 d');
});
