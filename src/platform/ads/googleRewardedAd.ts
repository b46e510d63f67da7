import { type AdsSdk, hasAdsSdk, loadAdsSdk } from './adsSdk';

const LOAD_TIMEOUT_MS = 45_000;

/** Shows a rewarded ad of Google Mobile Ads, and only ever one of its published test unit. */
export async function showGoogleRewardedAd(adUnitId: string, onEarned: () => void): Promise<boolean> {
  if (!hasAdsSdk()) throw new Error('ads-unavailable');
  // Imported apart from `loadAdsSdk`, which also initialises the library: for another unit that must not happen.
  const { TestIds } = await import('react-native-google-mobile-ads');
  if (adUnitId !== TestIds.REWARDED) throw new Error('TEST_AD_REQUIRED');
  return play(await loadAdsSdk(), adUnitId, onEarned);
}

function play(sdk: AdsSdk, adUnitId: string, onEarned: () => void): Promise<boolean> {
  const { RewardedAd, RewardedAdEventType, AdEventType } = sdk;
  const ad = RewardedAd.createForAdRequest(adUnitId, { requestNonPersonalizedAdsOnly: true });
  let timer: ReturnType<typeof setTimeout>;
  let earned = false;

  return new Promise<boolean>((resolve, reject) => {
    const fail = (error: unknown) => (earned ? resolve(true) : reject(error));
    timer = setTimeout(() => fail(new Error('ADS_LOAD_TIMEOUT')), LOAD_TIMEOUT_MS);
    ad.addAdEventListener(RewardedAdEventType.LOADED, async () => {
      clearTimeout(timer);
      try {
        await ad.show();
      } catch (error) {
        fail(error);
      }
    });
    ad.addAdEventListener(RewardedAdEventType.EARNED_REWARD, () => {
      if (!earned) onEarned();
      earned = true;
    });
    ad.addAdEventListener(AdEventType.CLOSED, () => resolve(earned));
    ad.addAdEventListener(AdEventType.ERROR, fail);
    ad.load();
  }).finally(() => {
    clearTimeout(timer);
    ad.destroy();
  });
}
