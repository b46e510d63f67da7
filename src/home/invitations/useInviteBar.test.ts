// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { AppActivity } from '@/platform/device/appLifecycle';
import { renderHook } from '@/testing/renderHook';
import { useInviteBar } from './useInviteBar';

const device = vi.hoisted(() => ({ values: new Map<string, string>(), change: (_: AppActivity) => {} }));
vi.mock('@/services/session', () => ({ useUid: () => 'ana' }));
vi.mock('@/platform/device/keyValueStore', () => ({
  readKey: async (key: string) => device.values.get(key) ?? null,
  writeKey: async (key: string, value: string) => void device.values.set(key, value),
}));
vi.mock('@/platform/device/appLifecycle', () => ({
  appActivity: () => 'active',
  onAppActivity: (listener: typeof device.change) => {
    device.change = listener;
    return () => undefined;
  },
}));

beforeEach(() => {
  device.values.clear();
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] });
});
afterEach(() => vi.useRealTimers());

function openHome() {
  const bar = renderHook(useInviteBar, true);
  return {
    async isShownAfter(seconds: number) {
      await vi.advanceTimersByTimeAsync(seconds * 1000);
      bar.rerender(true);
      return bar.current.isShown;
    },
    leaveAndReturn() {
      bar.rerender(false);
      bar.rerender(true);
    },
  };
}

test('the bar comes after 18 seconds, stays 14, and then keeps away for six hours', async () => {
  const { isShownAfter, leaveAndReturn } = openHome();
  expect(await isShownAfter(17)).toBe(false);
  expect(await isShownAfter(1)).toBe(true);
  expect(await isShownAfter(13)).toBe(true);
  expect(await isShownAfter(1)).toBe(false);

  await isShownAfter(6 * 3600 - 60);
  leaveAndReturn();
  expect(await isShownAfter(18)).toBe(false);
  await isShownAfter(60);
  leaveAndReturn();
  expect(await isShownAfter(18)).toBe(true);
});

test('leaving the tab restarts the wait, and leaving the app ends it', async () => {
  const { isShownAfter, leaveAndReturn } = openHome();
  await isShownAfter(10);
  leaveAndReturn();
  expect(await isShownAfter(10)).toBe(false);
  device.change('background');
  device.change('active');
  expect(await isShownAfter(10)).toBe(false);
  expect(device.values.size).toBe(0);
});
