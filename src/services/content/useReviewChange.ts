import { useEffect, useMemo } from 'react';
import { COLLECTIONS } from '@/records/collections';
import type { ContentRecord } from '@/records/content';
import { type ReviewState, reviewStateOf } from '@/records/reviewState';
import { type Load, loadedValue } from '@/state/load';
import { useLatest } from '@/state/useLatest';
import { useLiveRecord } from '../data/useLive';

type Reviewed = 'publicaciones' | 'videos' | 'posts';

/**
 * Calls back once the review of one of the user's records has left `state`, to read it again. A failure of that leaves
 * what is shown. Without an id it does nothing.
 */
export function useReviewChange(
  collection: Reviewed,
  id: string | undefined,
  onChange: () => unknown,
  state: ReviewState = 'pending',
): void {
  const record = loadedValue(useLiveRecord(collection, id));
  const current = record ? reviewStateOf(record) : state;
  const latest = useLatest(onChange);
  useEffect(() => {
    if (current !== state) Promise.resolve(latest.current()).catch(() => undefined);
  }, [current, state]);
}

/** Reads a list again once the review has decided about the first of its items that waits for it. */
export function useRefreshAfterReview(load: Load<ContentRecord>, refresh: () => unknown): void {
  const items = load.state === 'ready' ? load.items : undefined;
  const waiting = useMemo(() => items?.find((item) => reviewStateOf(item) === 'pending'), [items]);
  useReviewChange(collectionOf(waiting), waiting?.id, refresh);
}

function collectionOf(item: ContentRecord | undefined) {
  const { posts, olderVideos, videos } = COLLECTIONS;
  return [posts, olderVideos].find((name) => name === item?.sourceCollection) ?? videos;
}
