import { useEffect, useState } from 'react';
import { errorCode } from '@/platform/errorCode';
import { useUid } from '../session';
import { unreadCount } from './activityItem';

/** How much is unread, live. A list holds at most 100 items, so that 100 may be more. */
export function useUnreadActivities(): number {
  const uid = useUid();
  const [unread, setUnread] = useState(0);

  useEffect(() => {
    if (!uid) return;
    let isLeft = false;
    let stop = () => {};
    // The first screen comes before the badge.
    import('./activityList').then(
      ({ subscribeToActivities }) => {
        if (!isLeft) stop = subscribeToActivities((items) => setUnread(unreadCount(items)));
      },
      (error: unknown) => console.warn('ACTIVITY BADGE ERROR:', errorCode(error)),
    );
    return () => {
      isLeft = true;
      stop();
      setUnread(0);
    };
  }, [uid]);

  return unread;
}
