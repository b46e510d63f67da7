// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { renderHook } from '@/testing/renderHook';
import { eventually } from '../../../backend/testing/eventually';
import { useNativeAd } from './useNativeAd';

/**
 * Holds the settlers of each request in the order of the calls, so a test decides when and how a
 * request ends. It is hoisted because `vi.mock` runs before the imports.
 */
const requests = vi.hoisted((): { resolve: (ad: unknown) => void; reject: (error: Error) => void }[] => []);
vi.mock('@/platform/ads/nativeAds', () => ({
  hasNativeAds: () => true,
  requestNativeAd: () => new Promise((resolve, reject) => requests.push({ resolve, reject })),
}));

const newAd = () => ({ destroy: vi.fn() });
/**
 * The async variant also lets promise callbacks run, so `pass(0)` is enough to move the queue on.
 */
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);
/**
 * Rerendering with this delay changes the effect's dependency: the cleanup runs as on unmount, and
 * the new timer stays out of reach.
 */
const NEVER = 1e9;

beforeEach(() => {
  // Emptied in place, because the mock pushes to this same array.
  requests.length = 0;
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
});
afterEach(() => vi.useRealTimers());

test('ads are requested one at a time, and a failure holds up no other', async () => {
  const slow = renderHook(useNativeAd, 800);
  const quick = renderHook(useNativeAd, 500);
  await pass(499);
  expect(requests).toHaveLength(0);
  // Both timers have fired by 1499 ms, but `slow` waits behind `quick`, whose request is still
  // open.
  await pass(1000);
  expect(requests).toHaveLength(1);

  requests[0]?.reject(new Error('no-fill'));
  await pass(0);
  const ad = newAd();
  requests[1]?.resolve(ad);
  await eventually(() => expect([quick.current, slow.current]).toEqual(['failed', ad]));

  slow.rerender(NEVER);
  expect(ad.destroy).toHaveBeenCalledOnce();
});

test('a card that has given up makes no request, and releases an ad that still comes', async () => {
  const cards = [renderHook(useNativeAd, 0), renderHook(useNativeAd, 0)];
  await pass(0);
  for (const card of cards) card.rerender(NEVER);
  const ad = newAd();
  requests[0]?.resolve(ad);
  await pass(0);
  expect(ad.destroy).toHaveBeenCalledOnce();
  // The second card's turn in the queue came, but it was no longer wanted.
  expect(requests).toHaveLength(1);
});

test('a request that never answers fails, and the next one starts', async () => {
  const stuck = renderHook(useNativeAd, 0);
  const next = renderHook(useNativeAd, 0);
  // Exactly the hook's time limit: the first request fails, and only then does the second start.
  await pass(30_000);
  const [late, ad] = [newAd(), newAd()];
  requests[0]?.resolve(late);
  requests[1]?.resolve(ad);
  await eventually(() => expect([stuck.current, next.current]).toEqual(['failed', ad]));
  expect(late.destroy).toHaveBeenCalledOnce();
});
