import { useCallback, useEffect, useMemo, useState } from 'react';
import { isKorvexContent } from '@/services/content/contentKinds';
import type { Load } from '@/state/load';
import { useOwnAdsAllowed } from '@/widgets/ads/adsPlacement';
import { isSameCategory } from '../categories/categoryCards';
import { useFavoriteCategory } from '../feed/favouriteCategory';
import { type HomeFeedRow, holdsFeedVideos } from '../feed/homeRows';
import { useHomeFeed } from '../feed/useHomeFeed';
import { useFeaturedOpening } from '../hero/useFeaturedOpening';
import { useInvitationCarousel } from '../invitations/useInvitationCarousel';
import { useHomePaging } from './useHomePaging';
import { useHomeRefresh } from './useHomeRefresh';
import { useHomeRows } from './useHomeRows';
import { visibleItems } from './visibleItems';

const FOR_YOU = 'Para ti';

/** What the home tab shows: the selected tab and subcategory, and the rows of the feed that belong to them. */
export function useHome(columns: 1 | 2) {
  const [{ tab, subcategory }, setSelection] = useState<{ tab: string; subcategory: string | null }>({
    tab: FOR_YOU,
    subcategory: null,
  });
  const feed = useHomeFeed(useFavoriteCategory(), tab, subcategory);
  const { videos, loading, loadingMore, moreFailed, hasMore } = feed;
  const items = useMemo(() => visibleItems(videos, tab, subcategory), [videos, tab, subcategory]);
  // Outside videos that are still on their way would take the ads away again.
  const isOwnOnly = !feed.externalLoading && items.length > 0 && items.every(isKorvexContent);
  const adsAllowed = useOwnAdsAllowed(isOwnOnly);
  const [hasLiveMatch, setHasLiveMatch] = useState(false);
  const rows = useHomeRows(items, { tab, columns, adsAllowed, spotlight: hasLiveMatch && tab === FOR_YOU });
  // Read from the device while the feed loads, so that the carousel appears with its first slide in place.
  useFeaturedOpening();
  useInvitationCarousel();

  const selection = `${tab}/${subcategory ?? ''}`;
  const isSparse = items.length < (tab === FOR_YOU ? 12 : 6);
  // Rails and ads also come and go by themselves: only these rows tell whether a page has added something.
  const videoRows = rows.filter(holdsFeedVideos).length;
  const paging = useHomePaging(feed, { key: selection, rows: videoRows, isSparse });
  const { reachEnd, retry, startOver } = paging;
  const refresh = useHomeRefresh(feed.refreshFeed, paging.forget);

  const load = useMemo((): Load<HomeFeedRow> => {
    if (moreFailed && !loadingMore && rows.length > 0)
      return { state: 'ready', items: rows, more: retry, next: 'error' };
    // Without rows the list would show a loader or a failure of its own, below what `HomeTop` says.
    const more = hasMore && rows.length > 0 ? reachEnd : undefined;
    return { state: 'ready', items: rows, more, next: loadingMore ? 'loading' : undefined };
  }, [rows, hasMore, moreFailed, loadingMore, reachEnd, retry]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: one line for each change of the counts.
  useEffect(() => {
    const counts = { downloaded: videos.length, visible: items.length, rows: rows.length };
    console.info('HOME FEED STATUS', { ...counts, hasMore, loading, loadingMore, selectedTab: tab });
  }, [videos.length, items.length, rows.length]);

  const selectTab = useCallback(
    (label: string) => {
      setSelection({ tab: label, subcategory: null });
      startOver();
    },
    [startOver],
  );
  const selectSubcategory = useCallback(
    (value: string) => {
      setSelection((now) => ({ ...now, subcategory: isSameCategory(now.subcategory, value) ? null : value }));
      startOver();
    },
    [startOver],
  );

  return {
    feed,
    tab,
    subcategory,
    adsAllowed,
    setHasLiveMatch,
    load,
    refresh,
    selectTab,
    selectSubcategory,
    /** Another tab and a new feed begin at the top. */
    listKey: `${tab} ${feed.refreshes}`,
    isEmpty: items.length === 0,
    onPersonScrolls: paging.scroll,
  };
}

export type Home = ReturnType<typeof useHome>;
