import { useEffect, useMemo } from 'react';
import { COLLECTIONS } from '@/records/collections';
import type { ContentRecord } from '@/records/content';
import { type ReviewState, reviewStateOf } from '@/records/reviewState';
import { type Load, loadedValue } from '@/state/load';
import { useLatest } from '@/state/useLatest';
import { recordAt } from '../data/records';
import { useLive, useLiveRecord } from '../data/useLive';
import { watchRecord } from '../data/watch';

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

/** Each that is watched takes a listener of its own. */
const MOST_WATCHED = 10;

/** Reads a list again once the review has decided about one of its items that wait for it. The first ten are watched. */
export function useRefreshAfterReview(load: Load<ContentRecord>, refresh: () => unknown): void {
  const items = load.state === 'ready' ? load.items : undefined;
  const waiting = useMemo(() => {
    const pending = items?.filter((item) => reviewStateOf(item) === 'pending') ?? [];
    return pending.slice(0, MOST_WATCHED).map((item) => recordAt(collectionOf(item), item.id));
  }, [items]);

  // A list without the decided item has another key, under which the others are watched anew.
  const decision = useLive<true>(['reviews', ...waiting.map(({ path }) => path)], (deliver, fail) => {
    const stops = waiting.map((record) =>
      watchRecord(record, (found) => found && reviewStateOf(found) !== 'pending' && deliver(true), fail),
    );
    return () => {
      for (const stop of stops) stop();
    };
  });
  const hasDecided = loadedValue(decision) === true;
  const latest = useLatest(refresh);
  useEffect(() => {
    if (hasDecided) Promise.resolve(latest.current()).catch(() => undefined);
  }, [hasDecided]);
}

function collectionOf({ sourceCollection }: ContentRecord) {
  const { posts, olderVideos, videos } = COLLECTIONS;
  return [posts, olderVideos].find((name) => name === sourceCollection) ?? videos;
}
