import { useEffect, useState } from 'react';
import { readKey, writeKey } from '@/platform/device/keyValueStore';
import { numberOf } from '@/records/fields';
import { listPromotions, type PromotionCampaign } from '@/services/promotions/promotions';
import { canSeeContent } from '@/services/safety/safetyFilter';
import { useSafetyPreferences } from '@/services/safety/useSafetyPreferences';
import { useUid } from '@/services/session';

const GAP_MS = 300_000;
const SHOW_AFTER_MS = 8000;
const LONGEST_TIMER_MS = 2 ** 31 - 1;

const lastShownKey = (uid: string) => `korvex.promotion.lastShown.${uid}`;

/** Another user's running campaign, 8 seconds after it is wanted and at most once in five minutes. */
export function usePromotionBanner(isWanted: boolean) {
  const uid = useUid();
  const safety = useSafetyPreferences();
  const [shown, setShown] = useState<PromotionCampaign>();

  useEffect(() => {
    if (!isWanted || !uid) return;
    let isOver = false;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const show = (campaign: PromotionCampaign) => {
      const left = campaign.endsAt - Date.now();
      if (left <= 0) return;
      setShown(campaign);
      writeKey(lastShownKey(uid), String(Date.now())).catch(() => undefined);
      timer = setTimeout(() => setShown(undefined), Math.min(left, LONGEST_TIMER_MS));
    };
    chooseCampaign(uid).then(
      (campaign) => {
        if (campaign && !isOver) timer = setTimeout(() => show(campaign), SHOW_AFTER_MS);
      },
      () => undefined,
    );
    return () => {
      isOver = true;
      clearTimeout(timer);
      setShown(undefined);
    };
  }, [isWanted, uid]);

  return { campaign: canSeeContent(shown, safety) ? shown : undefined, close: () => setShown(undefined) };
}

async function chooseCampaign(uid: string): Promise<PromotionCampaign | undefined> {
  if (Date.now() - numberOf(await readKey(lastShownKey(uid))) < GAP_MS) return undefined;
  const candidates = (await listPromotions()).filter(({ ownerId, isRunning }) => isRunning && ownerId !== uid);
  return candidates[Math.floor(Math.random() * candidates.length)];
}
