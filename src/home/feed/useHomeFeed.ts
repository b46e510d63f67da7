import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { isKorvexContent } from '@/services/content/contentKinds';
import { combineContent, mixHomeMedia, preserveContentOrder } from '@/services/content/contentOrder';
import { isPeerTube } from '@/services/external/peerTubeShorts';
import { filterSafetyContent } from '@/services/safety/safetyFilter';
import { useSafetyPreferences } from '@/services/safety/useSafetyPreferences';
import { useStore } from '@/state/Store';
import type { HomeItem } from '@/widgets/video-card/homeItem';
import { HomeMusic } from './HomeMusic';
import { OwnVideos } from './OwnVideos';
import { useExternalContent } from './useExternalContent';

/** These tabs show own content alone. */
const OWN_ONLY = ['Korvex', 'Shorts'];

/** The data of the home tab: own videos, songs and what outside providers have for the tab, in a steady order. */
export function useHomeFeed(favouriteCategory: string | null, tab = 'Para ti', subcategory: string | null = null) {
  const isOwnOnly = OWN_ONLY.includes(tab);
  const [own] = useState(() => new OwnVideos());
  const [music] = useState(() => new HomeMusic());
  const { items, settled, refreshes, failed, refreshing, ...ownLoad } = useStore(own);
  const { songs, musicError } = useStore(music);
  const external = useExternalContent(isOwnOnly ? 'Korvex' : tab, subcategory);
  useEffect(() => {
    own.favouriteCategory = favouriteCategory;
  }, [own, favouriteCategory]);
  useEffect(() => own.open(), [own]);
  useEffect(() => music.open(), [music]);

  const mixed = useMemo<readonly HomeItem[]>(() => {
    // Whatever comes first keeps its place: outside videos wait for the own ones.
    if (!settled) return [];
    if (isOwnOnly) return items.filter(isKorvexContent);
    return combineContent<HomeItem>(mixHomeMedia<HomeItem>(items, songs), external.items);
  }, [settled, isOwnOnly, items, songs, external.items]);
  const videos = useSteadyOrder(useVisible(mixed), JSON.stringify([tab, subcategory, refreshes]));

  const refreshFeed = useCallback(
    async (force = false): Promise<boolean> => {
      if (own.isBusy) return false;
      if (force) {
        void music.refresh();
        void external.refresh();
      }
      return own.refresh(force);
    },
    [own, music, external.refresh],
  );
  const loadMore = useCallback(async () => {
    await Promise.all([own.loadMore(), external.loadMore()]);
  }, [own, external.loadMore]);

  const hasNothing = failed && items.length === 0;
  return {
    videos,
    musicError,
    // A feed that couldn't be read must not look like an empty one.
    contentError: external.error ?? (hasNothing ? 'No se pudo cargar el contenido. Intenta actualizar.' : null),
    contentProviders: external.providers,
    externalLoading: isOwnOnly ? ownLoad.loading : external.loading,
    loading: ownLoad.loading || external.loading,
    loadingMore: ownLoad.loadingMore || external.loadingMore,
    refreshing,
    refreshes,
    hasMore: ownLoad.hasMore || external.hasMore,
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
