import { useCallback, useMemo } from 'react';
import { COMMUNITY_FEED, type CommunityFeedItem, getCommunityFeed } from '@/services/communityFeed/communityFeed';
import { FEED_COUNT } from '@/services/communityFeed/followingPosts';
import { type LoadedList, useListLoad } from '@/services/data/usePagedLoad';

const FIRST_COUNT = 3;
const LOG = 'GET COMMUNITY FEED';

type Feed = LoadedList<CommunityFeedItem>;

/** Reads the first screenful by itself, and shows it while the whole feed is on its way. */
export function useFeedLoad(authorId: string | undefined): Feed {
  const first = useListLoad([COMMUNITY_FEED, authorId, 'first'], () => getCommunityFeed(FIRST_COUNT, authorId), {
    log: LOG,
  });
  const whole = useListLoad([COMMUNITY_FEED, authorId], () => getCommunityFeed(FEED_COUNT, authorId), {
    log: LOG,
    enabled: first.load.state !== 'loading',
  });

  const load = useMemo((): Feed['load'] => {
    if (whole.load.state !== 'loading' || first.load.state !== 'ready' || first.load.items.length === 0)
      return whole.load;
    return { ...first.load, next: 'loading' };
  }, [first.load, whole.load]);
  const change = useCallback<Feed['change']>(
    (changed) => {
      first.change(changed);
      whole.change(changed);
    },
    [first.change, whole.change],
  );
  return { load, refresh: whole.refresh, change };
}
