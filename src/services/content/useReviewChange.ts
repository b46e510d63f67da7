import { useEffect, useMemo } from 'react';
import { COLLECTIONS } from '@/records/collections';
import type { ContentRecord } from '@/records/content';
import { isRestricted, type ReviewState, reviewStateOf } from '@/records/reviewState';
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

/**
 * Reads a list again once the review of one of its items has got on. An upload that has failed may be tried again on
 * another device, and an appeal may bring back what staff have taken down. Watches ten, first those that wait.
 */
export function useRefreshAfterReview(load: Load<ContentRecord>, refresh: () => unknown): void {
  const items = load.state === 'ready' ? load.items : undefined;
  const watched = useMemo(() => {
    const known = items?.map((item) => ({ record: recordAt(collectionOf(item), item.id), state: reviewStateOf(item) }));
    const waiting = known?.filter(({ state }) => state === 'pending' || state === 'failed') ?? [];
    const takenDown = known?.filter(({ state }) => isRestricted(state)) ?? [];
    return [...waiting, ...takenDown].slice(0, MOST_WATCHED);
  }, [items]);

  // What is read again then has another key, under which it is watched anew.
  const states = watched.map(({ record, state }) => `${record.path} ${state}`);
  const decision = useLive<true>(['reviews', ...states], (deliver, fail) => {
    const stops = watched.map(({ record, state }) =>
      watchRecord(record, (found) => found && reviewStateOf(found) !== state && deliver(true), fail),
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
