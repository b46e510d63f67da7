import { memo, useEffect } from 'react';
import { useLatest } from '@/state/useLatest';
import { useOwnAdsAllowed } from './adsPlacement';
import { FeedAd } from './FeedAd';
import { HeroAd } from './HeroAd';
import { RowAd } from './RowAd';
import { useNativeAd } from './useNativeAd';

/** The delays let the content around an ad load first. */
const VARIANTS = {
  feed: { Layout: FeedAd, delayMs: 500 },
  hero: { Layout: HeroAd, delayMs: 800 },
  row: { Layout: RowAd, delayMs: 1400 },
};

interface AdVideoCardProps {
  /** "feed" stands in a list, "hero" in the carousel, "row" under a video. */
  variant?: keyof typeof VARIANTS;
  enabled?: boolean;
  loadDelayMs?: number;
  /** The "hero" variant got no ad. */
  onUnavailable?: () => void;
}

/** A native ad. It takes no room where ads aren't allowed, or when none comes. */
export const AdVideoCard = memo(function AdVideoCard({ enabled = true, ...card }: AdVideoCardProps) {
  return useOwnAdsAllowed(enabled) ? <AllowedAd key={card.variant} {...card} /> : null;
});

function AllowedAd({ variant = 'feed', loadDelayMs = -1, onUnavailable }: Omit<AdVideoCardProps, 'enabled'>) {
  const { Layout, delayMs } = VARIANTS[variant];
  const ad = useNativeAd(Number.isFinite(loadDelayMs) && loadDelayMs >= 0 ? loadDelayMs : delayMs);
  const report = useLatest(onUnavailable);
  useEffect(() => {
    if (ad === 'failed' && variant === 'hero') report.current?.();
  }, [ad, variant]);
  return ad === 'failed' ? null : <Layout ad={ad === 'waiting' ? undefined : ad} />;
}
