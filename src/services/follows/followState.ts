import { logFailure } from '@/platform/errorCode';
import { COLLECTIONS } from '@/records/collections';
import { listOf } from '@/records/fields';
import { auth } from '@/shell/backend/firebase';
import { recordAt } from '../data/records';
import { watchRecord } from '../data/watch';

/* Part of the follow service's interface. No screen needs them yet: components take `useFollow`. */

/** Listens to whether the user follows this person. */
export function subscribeToFollowingUser(uid: string, deliver: (isFollowing: boolean) => void): () => void {
  if (!uid || uid === auth.currentUser?.uid) {
    deliver(false);
    return () => undefined;
  }
  return followList('FOLLOW SUBSCRIPTION', (following) => deliver(following.includes(uid)));
}

/** Listens to the user's `following` list as it is stored. Read its entries with `uidsOf`. */
export function subscribeToMyFollowing(deliver: (following: readonly unknown[]) => void): () => void {
  return followList('MY FOLLOWING SUBSCRIPTION', deliver);
}

function followList(logTag: string, deliver: (following: readonly unknown[]) => void): () => void {
  const me = auth.currentUser?.uid;
  if (!me) {
    deliver([]);
    return () => undefined;
  }
  return watchRecord(
    recordAt(COLLECTIONS.users, me),
    (record) => deliver(listOf(record?.following)),
    (error) => logFailure(logTag, error),
  );
}
