import { useEffect, useState } from 'react';
import { errorCode } from '@/platform/errorCode';
import { unreadBadge } from '@/services/activity/activityItem';

/** What the badge of the activity tab says, live. Empty when nothing is unread. */
export function useUnreadBadge(): string {
  const [badge, setBadge] = useState('');

  useEffect(() => {
    let isLeft = false;
    let stop = () => {};
    // The first screen comes before the badge.
    import('@/services/activity/activityList').then(
      ({ subscribeToActivities }) => {
        if (!isLeft) stop = subscribeToActivities((items) => setBadge(unreadBadge(items)));
      },
      (error: unknown) => console.warn('ACTIVITY BADGE ERROR:', errorCode(error)),
    );
    return () => {
      isLeft = true;
      stop();
    };
  }, []);

  return badge;
}
