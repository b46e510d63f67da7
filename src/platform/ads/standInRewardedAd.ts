import { Store } from '@/state/Store';

export interface StandInRewardedAd {
  earn: () => void;
  close: () => void;
}

/** The stand-in that is to be on screen. The page that asks for an ad draws it. */
export const standInRewardedAd = new Store<StandInRewardedAd | null>(null);

export function showStandInRewardedAd(onEarned: () => void): Promise<boolean> {
  return new Promise((resolve) => {
    let earned = false;
    standInRewardedAd.set({
      earn() {
        if (!earned) onEarned();
        earned = true;
      },
      close() {
        standInRewardedAd.set(null);
        resolve(earned);
      },
    });
  });
}
