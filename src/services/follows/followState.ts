import { doc, onSnapshot } from 'firebase/firestore';
import { errorCode } from '@/platform/errorCode';
import { auth, db } from '@/shell/backend/firebase';

/** Tells at every change whether the signed-in person follows this one. */
export function subscribeToFollowingUser(uid: string, deliver: (isFollowing: boolean) => void): () => void {
  if (!uid || uid === auth.currentUser?.uid) {
    deliver(false);
    return () => undefined;
  }
  return followList('FOLLOW SUBSCRIPTION ERROR:', (following) => deliver(following.includes(uid)));
}

/** Delivers the signed-in person's list as it is stored: its entries have several forms. */
export function subscribeToMyFollowing(deliver: (following: readonly unknown[]) => void): () => void {
  return followList('MY FOLLOWING SUBSCRIPTION ERROR:', deliver);
}

function followList(label: string, deliver: (following: readonly unknown[]) => void): () => void {
  const me = auth.currentUser?.uid;
  if (!me) {
    deliver([]);
    return () => undefined;
  }
  return onSnapshot(
    doc(db, 'users', me),
    (record) => {
      const following: unknown = record.get('following');
      deliver(Array.isArray(following) ? following : []);
    },
    (error) => console.warn(label, errorCode(error)),
  );
}
