import { isKorvexContent } from '@/services/content/contentKinds';
import { eachOnce } from '@/services/content/contentOrder';
import type { HomeItem } from '@/widgets/video-card/homeItem';
import type { FeaturedSlot } from './openingCycle';

export type HeroSlide =
  { type: 'invite'; id: string } | { type: 'ad'; id: string } | { type: 'video'; id: string; video: HomeItem };

export const INVITE_SLIDE: HeroSlide = { type: 'invite', id: 'hero-invitation' };
const AD_SLIDE: HeroSlide = { type: 'ad', id: 'hero-ad-0' };

/** The slides after the invitation, in the order of the opening's slot. */
export function buildHeroCarouselItems(videos: readonly HomeItem[], allowAd: boolean, slot: FeaturedSlot): HeroSlide[] {
  const unique = eachOnce(videos);
  const ordered = slot === 'second-video' ? [...unique.slice(1), ...unique.slice(0, 1)] : unique;
  const slides = ordered.map((video): HeroSlide => ({ type: 'video', id: video.id, video }));
  const hasAd = allowAd && slot === 'ad' && unique.length > 0 && unique.every(isKorvexContent);
  return hasAd ? [AD_SLIDE, ...slides] : slides;
}
