import { useEffect, useMemo, useRef } from 'react';
import { isKorvexContent } from '@/services/content/contentKinds';
import { combineContent, mixHomeMedia, preserveContentOrder } from '@/services/content/contentOrder';
import { isPeerTube } from '@/services/external/peerTubeShorts';
import { filterSafetyContent } from '@/services/safety/safetyFilter';
import { useSafetyPreferences } from '@/services/safety/useSafetyPreferences';
import type { HomeItem } from '@/widgets/video-card/homeItem';
import { CONTENT_FAILED, useExternalContent } from './useExternalContent';
import { useHomeMusic } from './useHomeMusic';
import { useOwnVideos } from './useOwnVideos';

/** These tabs show own content alone. */
const OWN_ONLY = ['Korvex', 'Shorts'];

/** The data of the home tab: own videos, songs and what outside providers have for the tab, in a steady order. */
export function useHomeFeed(favouriteCategory: string | null, tab = 'Para ti', subcategory: string | null = null) {
  const isOwnOnly = OWN_ONLY.includes(tab);
  const own = useOwnVideos(favouriteCategory);
  const { songs, musicError, refreshMusic } = useHomeMusic();
  const external = useExternalContent(isOwnOnly ? 'Korvex' : tab, subcategory);

  const mixed = useMemo<readonly HomeItem[]>(() => {
    // Shown items keep their places, so external videos wait for the own ones or they would all come first.
    if (own.isFirstLoad) return [];
    if (isOwnOnly) return own.items.filter(isKorvexContent);
    return combineContent<HomeItem>(mixHomeMedia<HomeItem>(own.items, songs), external.items);
  }, [own.isFirstLoad, isOwnOnly, own.items, songs, external.items]);
  const videos = useSteadyOrder(useVisible(mixed), JSON.stringify([tab, subcategory, own.refreshes]));

  /** Resolves with whether a new first page arrived. Does nothing while own videos are loading. */
  const refreshFeed = async (force = false): Promise<boolean> => {
    if (own.isBusy) return false;
    if (force) {
      void refreshMusic();
      external.refresh();
    }
    return own.refresh(force);
  };
  const loadMore = () => {
    own.more?.();
    external.loadMore();
  };

  return {
    videos,
    musicError,
    // A feed that couldn't be read must not look like an empty one.
    contentError: external.error ?? (own.failed ? CONTENT_FAILED : null),
    contentProviders: external.providers,
    externalLoading: isOwnOnly ? own.loading : external.loading,
    loading: own.loading || external.loading,
    loadingMore: own.loadingMore || external.loadingMore,
    // While own videos go on, a failed external page is simply tried again with their next page.
    moreFailed: own.moreFailed || (external.moreFailed && !own.more),
    refreshing: own.refreshing,
    refreshes: own.refreshes,
    hasMore: own.more !== undefined || external.hasMore,
    loadMore,
    refreshFeed,
  };
}

function useVisible(items: readonly HomeItem[]): readonly HomeItem[] {
  const safety = useSafetyPreferences();
  return useMemo(
    () =>
      filterSafetyContent(
        items.filter((item) => !isPeerTube(item)),
        safety,
      ),
    [items, safety],
  );
}

/** While the key stays, what was on screen keeps its place and what is new follows. */
function useSteadyOrder(items: readonly HomeItem[], key: string): readonly HomeItem[] {
  const shown = useRef<{ key: string; items: readonly HomeItem[] }>({ key, items: [] });
  const ordered = useMemo(
    () => (shown.current.key === key ? preserveContentOrder(shown.current.items, items) : items),
    [items, key],
  );
  useEffect(() => {
    shown.current = { key, items: ordered };
  }, [key, ordered]);
  return ordered;
}
