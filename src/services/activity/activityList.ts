import { limit, type Query, query } from 'firebase/firestore';
import { errorCode } from '@/platform/errorCode';
import { COLLECTIONS } from '@/records/collections';
import type { NotificationFields, NotificationRecord } from '@/records/notification';
import { newestFirst } from '@/records/storedTime';
import { auth } from '@/shell/backend/firebase';
import { readRecords } from '../data/readRecord';
import { orderBy, recordsIn, where } from '../data/records';
import { watchQuery } from '../data/watch';
import { type ActivityItem, olderActivityItem } from './activityItem';

export const MOST_LISTED = 100;
const MOST_OLDER_ITEMS = 500;

export function newestNotices(uid: string, count: number): Query<NotificationFields> {
  return query(
    recordsIn(COLLECTIONS.notifications),
    where('recipientId', '==', uid),
    orderBy('createdAt', 'desc'),
    limit(count),
  );
}

/**
 * The signed-in person's newest items, without those of the older collection. Part of the activity service's interface;
 * no screen needs it yet.
 */
export async function getActivities(): Promise<ActivityItem[]> {
  const uid = auth.currentUser?.uid;
  if (!uid) return [];
  try {
    return await readRecords(newestNotices(uid, 50));
  } catch (error) {
    console.warn('Error obteniendo actividades:', errorCode(error));
    return [];
  }
}

/**
 * Listens to the user's newest notifications in both collections. Returns the function that stops it.
 * A collection that fails counts as empty; `fail` is called instead when that leaves nothing to show.
 */
export function subscribeToActivities(
  deliver: (items: ActivityItem[]) => void,
  fail: (error: unknown) => void = () => deliver([]),
): () => void {
  const uid = auth.currentUser?.uid;
  if (!uid) {
    deliver([]);
    return () => undefined;
  }
  const sides: Partial<Record<'current' | 'older', { records: NotificationRecord[]; error?: unknown }>> = {};

  const follow = (side: keyof typeof sides, source: Query) => {
    const publish = (records: NotificationRecord[], error?: unknown) => {
      sides[side] = { records, error };
      const { current, older } = sides;
      if (!current || !older) return;
      const items = merged(current.records, older.records, uid);
      if (current.error && items.length === 0) fail(current.error);
      else deliver(items);
    };
    return watchQuery(source, publish, (error) => publish([], error));
  };
  const stopCurrent = follow('current', newestNotices(uid, MOST_LISTED));
  const ofOlderKind = query(
    recordsIn(COLLECTIONS.olderNotifications),
    where('receiverRef', '==', `/users/${uid}`),
    limit(MOST_OLDER_ITEMS),
  );
  const stopOlder = follow('older', ofOlderKind);
  return () => {
    stopCurrent();
    stopOlder();
  };
}

/** A notice that was copied into the current collection shows once. */
function merged(
  current: readonly NotificationRecord[],
  older: readonly NotificationRecord[],
  uid: string,
): ActivityItem[] {
  const copied = new Set(current.map(({ legacyId }) => legacyId));
  const rest = older.filter(({ id }) => !copied.has(id)).map((notice) => olderActivityItem(notice, uid));
  return newestFirst([...current, ...rest]).slice(0, MOST_LISTED);
}
