import type { QueryDocumentSnapshot } from 'firebase/firestore';
import { useCallback, useState } from 'react';
import { COLLECTIONS } from '@/records/collections';
import { moderatedQuery } from '@/services/data/moderatedAccess';
import { readRecordPage } from '@/services/data/readRecord';
import { orderBy, recordsIn } from '@/services/data/records';
import { usePagedLoad } from '@/services/data/usePagedLoad';
import { filterAudience } from '@/services/safety/audience';
import { viewedVideos } from '@/services/videos/viewedVideos';
import { useLatest } from '@/state/useLatest';
import { formatPage, type VideoListItem } from '@/widgets/video-card/videoListItem';
import { buildSmartFeed, refreshFeedSeed } from './smartFeed';

const FIRST_PAGE = 25;
const NEXT_PAGE = 15;
const OPTIONS = { timeoutMs: 20_000, log: '❌ HOME FIRST PAGE', logMore: '❌ HOME NEXT PAGE' };
const NONE: readonly VideoListItem[] = [];

/** The approved Korvex videos, read newest first and ranked page by page. One list serves all tabs. */
export function useOwnVideos(favouriteCategory: string | null) {
  // Looked up when a page arrives: the favourite is still loading when the first request is sent.
  const favourite = useLatest(favouriteCategory);
  const pages = usePagedLoad(['home videos'], (after?: QueryDocumentSnapshot) => readPage(after, favourite), OPTIONS);
  const [running, setRunning] = useState<'plain' | 'forced' | null>(null);
  const [refreshes, setRefreshes] = useState(0);

  /** Resolves with whether a new first page arrived. `force` also renews the ranking. */
  const refresh = useCallback(
    async (force: boolean): Promise<boolean> => {
      setRunning(force ? 'forced' : 'plain');
      if (force) refreshFeedSeed();
      try {
        await pages.refresh();
        if (force) setRefreshes((count) => count + 1);
        return true;
      } catch {
        return false;
      } finally {
        setRunning(null);
      }
    },
    [pages.refresh],
  );

  const { load } = pages;
  const ready = load.state === 'ready' ? load : undefined;
  const items = ready?.items ?? NONE;
  const isFirstLoad = load.state === 'loading' && !running;
  const loadingMore = ready?.next === 'loading' && !running;
  return {
    items,
    isFirstLoad,
    isBusy: isFirstLoad || loadingMore || running !== null,
    loading: isFirstLoad || (running !== null && items.length === 0),
    loadingMore,
    refreshing: running === 'forced',
    failed: load.state === 'error',
    moreFailed: ready?.next === 'error',
    /** How many forced refreshes have succeeded. */
    refreshes,
    more: ready?.more,
    refresh,
  };
}

async function readPage(after: QueryDocumentSnapshot | undefined, favourite: { readonly current: string | null }) {
  const newest = moderatedQuery(recordsIn(COLLECTIONS.videos), orderBy('createdAt', 'desc'));
  const { items: records, next } = await readRecordPage(newest, after ? NEXT_PAGE : FIRST_PAGE, after);
  const videos = formatPage(await filterAudience(records));
  const counts = { received: records.length, kept: videos.length, hasMore: next !== undefined, cursor: next?.id };
  console.info(after ? '📦 HOME NEXT PAGE' : '📦 HOME FIRST PAGE', counts);
  return { items: buildSmartFeed(videos, favourite.current, viewedVideos.get().viewedVideoIds), next };
}
