import { loadedValue } from '@/state/load';
import { useLive } from '../data/useLive';
import { unreadCount } from './activityItem';
import { subscribeToActivities } from './activityList';

/** The live number of unread notifications. Only the newest 100 are counted. */
export function useUnreadActivities(): number {
  const unread = useLive<number>(['activity badge'], (deliver) =>
    subscribeToActivities((items) => deliver(unreadCount(items))),
  );
  return loadedValue(unread) ?? 0;
}
