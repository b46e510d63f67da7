import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { eventually } from '../../../backend/testing/eventually';
import { showGoogleRewardedAd } from './googleRewardedAd.ts';

const { sdk, ad, listeners, loadAdsSdk } = vi.hoisted(() => {
  const listeners = new Map<string, (event: unknown) => void>();
  const ad = {
    load: vi.fn(),
    show: vi.fn(),
    addAdEventListener: (name: string, listener: (event: unknown) => void) => listeners.set(name, listener),
    destroy: () => listeners.clear(),
  };
  const sdk = {
    TestIds: { REWARDED: 'test-unit' },
    RewardedAd: { createForAdRequest: vi.fn(() => ad) },
    RewardedAdEventType: { LOADED: 'loaded', EARNED_REWARD: 'earned' },
    AdEventType: { CLOSED: 'closed', ERROR: 'error' },
  };
  return { sdk, ad, listeners, loadAdsSdk: vi.fn(async () => sdk) };
});
vi.mock('react-native-google-mobile-ads', () => sdk);
vi.mock('./adsSdk', () => ({ hasAdsSdk: () => true, loadAdsSdk }));

beforeEach(() => {
  vi.clearAllMocks();
  vi.useFakeTimers();
});
afterEach(() => vi.useRealTimers());

test('another ad unit is refused before the library is initialised', async () => {
  await expect(showGoogleRewardedAd('real-unit', () => {})).rejects.toThrow('TEST_AD_REQUIRED');
  expect(loadAdsSdk).not.toHaveBeenCalled();
});

test.each([
  ['loaded wait earned earned closed', true],
  ['loaded earned error', true],
  ['loaded closed', false],
  ['loaded error', 'no-fill'],
  ['wait loaded earned closed', 'ADS_LOAD_TIMEOUT'],
])('"%s" ends with %s', async (events, expected) => {
  const onEarned = vi.fn();
  const outcome = showGoogleRewardedAd('test-unit', onEarned).catch((error: Error) => error.message);
  await eventually(() => expect(ad.load).toHaveBeenCalled());
  for (const event of events.split(' ')) {
    if (event === 'wait') await vi.advanceTimersByTimeAsync(45_000);
    else listeners.get(event)?.(new Error('no-fill'));
  }
  expect(await outcome).toBe(expected);
  expect(onEarned).toHaveBeenCalledTimes(expected === true ? 1 : 0);
  expect(listeners.size).toBe(0);
  expect(sdk.RewardedAd.createForAdRequest).toHaveBeenCalledWith('test-unit', { requestNonPersonalizedAdsOnly: true });
});
