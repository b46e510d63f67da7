import { localBackendOrigin } from '../buildSettings';
import { showGoogleRewardedAd } from './googleRewardedAd';
import { showStandInRewardedAd } from './standInRewardedAd';

/**
 * Shows one rewarded test ad. Resolves with whether the reward was earned before the ad closed; `onEarned` is called
 * once, at that moment. On the local backend the ad is the app's own stand-in.
 */
export function showRewardedTrial(adUnitId: string, onEarned: () => void): Promise<boolean> {
  return localBackendOrigin() === null ? showGoogleRewardedAd(adUnitId, onEarned) : showStandInRewardedAd(onEarned);
}
