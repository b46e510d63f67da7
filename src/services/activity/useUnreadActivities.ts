import { useHasIdled } from '@/platform/device/useHasIdled';
import { loadedValue } from '@/state/load';
import { useLive } from '../data/useLive';
import { filterSafetyContent } from '../safety/safetyFilter';
import { useSafetyPreferences } from '../safety/useSafetyPreferences';
import { type ActivityItem, unreadCount } from './activityItem';
import { subscribeToActivities } from './activityList';

/** The live number of unread notifications among the newest 100. Like the inbox, it leaves out blocked senders. */
export function useUnreadActivities(): number {
  const items = loadedValue(
    useLive<ActivityItem[]>(['activity badge'], subscribeToActivities, { paused: !useHasIdled() }),
  );
  return unreadCount(filterSafetyContent(items ?? [], useSafetyPreferences()));
}
