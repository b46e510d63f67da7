import { useIsFocused } from 'expo-router';
import { useMemo, useState } from 'react';
import type { VideoCommentRecord } from '@/records/comments';
import { isRecordId } from '@/records/recordId';
import { useLive, useLiveQuery } from '@/services/data/useLive';
import { watchQuery } from '@/services/data/watch';
import { useSafeLoad } from '@/services/safety/useSafeLoad';
import { useLongWait } from '@/shell/feedback/useLongWait';
import { LOADING, type Load } from '@/state/load';
import { newestComments } from './videoComments';

const PAGE = 100;
const MOST = 600;
const AHEAD_AFTER_MS = 2000;
const NONE: readonly VideoCommentRecord[] = [];
const NO_VIDEO: Load<VideoCommentRecord> = { state: 'ready', items: NONE };

/** The newest approved comments of a video as they change, a hundred more at each request. */
export function useComments(videoId: string) {
  const [pageLimit, setPageLimit] = useState(PAGE);
  const hasVideo = isRecordId(videoId);
  const answer = useLiveQuery(hasVideo ? ['video comments', videoId, pageLimit] : null, () =>
    newestComments(videoId, pageLimit),
  );
  const live = hasVideo ? answer : NO_VIDEO;

  // What is on screen stays while a longer list is on its way, and when that fails.
  const [loaded, setLoaded] = useState(NONE);
  if (live.state === 'ready' && live.items !== loaded) setLoaded(live.items);
  const load = useMemo((): Load<VideoCommentRecord> => {
    if (live.state === 'ready' || loaded.length === 0) return live;
    return { state: 'ready', items: loaded, next: live.state, more: live.state === 'error' ? live.retry : undefined };
  }, [live, loaded]);

  const isFull = loaded.length === pageLimit;
  const loadMore = isFull && pageLimit < MOST ? () => setPageLimit(pageLimit + PAGE) : undefined;
  const shown = useSafeLoad(load);
  // Somebody whom the user has blocked may have written all of them. Then the next hundred come by themselves.
  const isHidden = shown.state === 'ready' && shown.items.length === 0;
  if (isHidden) loadMore?.();
  return {
    load: isHidden && shown.next === 'loading' ? LOADING : shown,
    /** Counted before the safety filter: "12", or "100+" when there may be more. */
    countText: `${loaded.length}${isFull ? '+' : ''}`,
    loadMore,
  };
}

/** Reads the first comments of a video that is being watched, so that the SDK has them when their sheet opens. */
export function useCommentsAhead(videoId: string): void {
  const isWatched = useLongWait(isRecordId(videoId), AHEAD_AFTER_MS);
  useLive(
    isWatched ? ['video comments', videoId] : null,
    (_deliver, fail) => watchQuery(newestComments(videoId, PAGE), () => {}, fail),
    { paused: !useIsFocused() },
  );
}
