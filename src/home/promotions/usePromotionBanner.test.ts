// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { renderHook } from '@/testing/renderHook';
import { usePromotionBanner } from './usePromotionBanner';

const world = vi.hoisted(() => ({ keys: new Map<string, string>(), campaigns: [] as object[] }));
vi.mock('@/services/session', () => ({ useUid: () => 'ana' }));
vi.mock('@/services/safety/useSafetyPreferences', () => ({ useSafetyPreferences: () => ({}) }));
vi.mock('@/services/safety/safetyFilter', () => ({ canSeeContent: () => true }));
vi.mock('@/services/promotions/promotions', () => ({ listPromotions: async () => world.campaigns }));
vi.mock('@/platform/device/keyValueStore', () => ({
  readKey: async (key: string) => world.keys.get(key) ?? null,
  writeKey: async (key: string, value: string) => void world.keys.set(key, value),
}));

beforeEach(() => {
  world.keys.clear();
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] });
});
afterEach(() => vi.useRealTimers());

function openHome({ ownerId = 'beto', isRunning = true, secondsLeft = 3600 } = {}) {
  world.campaigns = [{ ownerId, isRunning, endsAt: Date.now() + secondsLeft * 1000 }];
  const banner = renderHook(usePromotionBanner, true);
  return {
    async isShownAfter(seconds: number) {
      await vi.advanceTimersByTimeAsync(seconds * 1000);
      banner.rerender(true);
      return banner.current.campaign !== undefined;
    },
    leaveAndReturn() {
      banner.rerender(false);
      banner.rerender(true);
    },
  };
}

test('the banner comes after 8 seconds on the page, and then keeps away for five minutes', async () => {
  const { isShownAfter, leaveAndReturn } = openHome();
  await isShownAfter(5);
  leaveAndReturn();
  expect(await isShownAfter(7)).toBe(false);
  expect(await isShownAfter(1)).toBe(true);

  await isShownAfter(299);
  leaveAndReturn();
  expect(await isShownAfter(8)).toBe(false);
  leaveAndReturn();
  expect(await isShownAfter(8)).toBe(true);
});

test('the banner goes when its campaign ends', async () => {
  const { isShownAfter } = openHome({ secondsLeft: 10 });
  expect(await isShownAfter(9)).toBe(true);
  expect(await isShownAfter(1)).toBe(false);
});

test.each([{ ownerId: 'ana' }, { isRunning: false }, { secondsLeft: 5 }])(
  'a campaign with %j is neither shown nor counted',
  async (campaign) => {
    expect(await openHome(campaign).isShownAfter(8)).toBe(false);
    expect(world.keys.size).toBe(0);
  },
);
