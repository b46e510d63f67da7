import type { CommunityFeedItem } from '@/services/communityFeed/communityFeed';

interface AdRow {
  feedType: 'ad';
  feedId: string;
}

export type CommunityFeedRow = CommunityFeedItem | AdRow;

const ITEMS_PER_AD = 6;

/** Puts an ad after every sixth item, but never at the end. */
export function buildCommunityFeedRows<Item extends { feedId: string }>(
  items: readonly Item[],
  adsAllowed: boolean,
): readonly (Item | AdRow)[] {
  if (!adsAllowed) return items;
  return items.flatMap((item, index): (Item | AdRow)[] => {
    const position = index + 1;
    const hasAd = position % ITEMS_PER_AD === 0 && position < items.length;
    return hasAd ? [item, { feedType: 'ad', feedId: `community-ad:after:${item.feedId}` }] : [item];
  });
}
