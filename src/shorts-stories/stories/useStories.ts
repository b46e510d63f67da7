import { Timestamp } from 'firebase/firestore';
import { useMemo } from 'react';
import { COLLECTIONS } from '@/records/collections';
import { isWithdrawn } from '@/records/withdrawn';
import { moderatedQuery } from '@/services/data/moderatedAccess';
import { orderBy, recordsIn, where } from '@/services/data/records';
import { useLiveQuery } from '@/services/data/useLive';
import { useMyFollowing } from '@/services/follows/useFollow';
import { isForFollowers } from '@/services/safety/audience';
import { useSafeLoad } from '@/services/safety/useSafeLoad';
import { useUid } from '@/services/session';
import { type Load, mapLoad } from '@/state/load';
import { type Story, storyOf } from './story';

function activeStories() {
  const stories = recordsIn(COLLECTIONS.stories);
  return moderatedQuery(stories, where('expiresAt', '>', Timestamp.now()), orderBy('expiresAt', 'desc'));
}

/** The stories that the user may see and that had not expired when the listening began, the newest first. */
export function useStories({ paused = false } = {}): Load<Story> {
  const uid = useUid();
  const following = useMyFollowing();
  const load = useSafeLoad(useLiveQuery(['stories'], activeStories, { paused }));
  return useMemo(() => {
    const isOpen = (author: unknown) => author === uid || following?.some((followed) => followed === author);
    return mapLoad(load, (records) =>
      records
        .filter((record) => !isWithdrawn(record) && (!isForFollowers(record) || isOpen(record.userId)))
        .map(storyOf),
    );
  }, [load, following, uid]);
}
