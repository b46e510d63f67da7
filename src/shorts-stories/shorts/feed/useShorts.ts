import { useCallback, useMemo, useState } from 'react';
import type { VideoRecord } from '@/records/video';
import { useLoad } from '@/services/data/useLoad';
import { usePagedLoad } from '@/services/data/usePagedLoad';
import { useMyFollowing } from '@/services/follows/useFollow';
import { useMe } from '@/services/people/me';
import { isForFollowers } from '@/services/safety/audience';
import { canSeeContent, contentOwnerId } from '@/services/safety/safetyFilter';
import { useSafetyPreferences } from '@/services/safety/useSafetyPreferences';
import { useUid } from '@/services/session';
import { loadedValue } from '@/state/load';
import { mergeShorts, type ShortFeedItem } from '../shortItem';
import { readRequestedShort, readShorts } from './readShorts';

/** The feed as this user may see it, beginning with the requested short. */
export function useShorts(requestedId: string) {
  const uid = useUid();
  const safety = useSafetyPreferences();
  const following = useMyFollowing();
  // When the own record fails to load, the feed starts without the shorts for followers.
  const awaitsFollowing = useMe().state === 'loading';
  const requested = useLoad(
    ['requestedShort', requestedId],
    async () => requestedId && readRequestedShort(requestedId),
  );
  const { load, pages, refresh } = usePagedLoad(['shorts', requestedId], readShorts);
  const [changed, setChanged] = useState<readonly VideoRecord[]>([]);

  const first = loadedValue(requested.load);
  const feed = load.state === 'ready' ? load : undefined;
  const isStarting = requested.load.state === 'loading' || !safety.ready || awaitsFollowing;
  const loaded = feed?.items;

  const shorts = useMemo(() => {
    if (isStarting) return [];
    const isOpen = (owner: string) => owner === uid || following?.includes(owner);
    return mergeShorts<ShortFeedItem>(first ? [first] : [], [...(loaded ?? []), ...changed]).filter(
      (item) => canSeeContent(item, safety) && (!isForFollowers(item) || isOpen(contentOwnerId(item))),
    );
  }, [isStarting, first, loaded, changed, safety, following, uid]);

  const isLoading = isStarting || load.state === 'loading' || feed?.next === 'loading';
  const hasFailed = load.state === 'error' || feed?.next === 'error' || pages?.at(-1)?.about?.isIncomplete === true;
  return {
    shorts,
    isLoading,
    hasFailed: hasFailed && !isLoading,
    /** Missing at the end of the feed. */
    more: feed?.more,
    /** Whether to ask for more without being told to: after a failure the user decides. */
    mayLoadAhead: !isStarting && feed?.more !== undefined && feed.next === undefined,
    retry: feed?.more ?? (() => void refresh().catch(() => undefined)),
    replace: useCallback((record: VideoRecord) => setChanged((all) => mergeShorts(all, [record])), []),
  };
}
