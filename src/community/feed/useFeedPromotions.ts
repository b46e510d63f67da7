import { useIsFocused } from 'expo-router';
import { useState } from 'react';
import { type PromotionCampaign, promotionChanged, usePromotions } from '@/services/promotions/promotions';
import { useSafeLoad } from '@/services/safety/useSafeLoad';

const NONE: readonly PromotionCampaign[] = [];

/**
 * The promotions above the feed. Nothing may move when they arrive, so the feed's header waits for them, but no longer
 * than for the posts. Promotions that come later show once the user has left the tab.
 */
export function useFeedPromotions(hasPosts: boolean) {
  const load = useSafeLoad(usePromotions());
  const items = load.state === 'ready' ? load.items : NONE;
  const isFocused = useIsFocused();
  const [areSettled, setAreSettled] = useState(false);
  const [haveRoom, setHaveRoom] = useState(false);
  if (!areSettled && (hasPosts || load.state !== 'loading')) setAreSettled(true);
  if (!haveRoom && items.length > 0 && !(areSettled && isFocused)) setHaveRoom(true);

  const refresh = () => {
    setHaveRoom(true);
    promotionChanged();
  };
  return { items: haveRoom ? items : NONE, areSettled, refresh };
}
