import type * as Native from './googleRewardedAd';

export const showGoogleRewardedAd: typeof Native.showGoogleRewardedAd = () =>
  Promise.reject(new Error('ads-unavailable'));
