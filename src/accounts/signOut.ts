import { signOut as endSession, onAuthStateChanged, type User } from 'firebase/auth';
import { doc, getFirestore, serverTimestamp, updateDoc } from 'firebase/firestore';
import { unregisterPushToken } from '@/activity/pushRegistration';
import { logFailure } from '@/platform/errorCode';
import { COLLECTIONS } from '@/records/collections';
import { recordAt } from '@/services/data/records';
import { auth, connectToLocalDatabase } from '@/shell/backend/firebase';
import { withProfileDeadline } from './profile/profileProgress';
import { withSecondSession } from './secondSession';

const PRESENCE_TIMEOUT = 1000;

/**
 * The one way out for all screens. Else others would see the person online for ever, and whoever holds the phone next
 * would get the person's notifications.
 */
export async function signOut(): Promise<void> {
  const user = auth.currentUser;
  let isLate = false;
  if (user) {
    await unregisterPushToken();
    const offline = updateDoc(recordAt(COLLECTIONS.users, user.uid), absence());
    await withProfileDeadline(offline, PRESENCE_TIMEOUT).catch((error: unknown) => {
      isLate = error instanceof Error && error.message === 'profile-timeout';
    });
  }
  await endSession(auth);
  if (user && isLate) storeAbsenceLater(user).catch((error: unknown) => logFailure('LATE PRESENCE', error));
}

const absence = () => ({ online: false, lastSeen: serverTimestamp() });

/**
 * Offline the SDK drops the write with the session. A second session waits for the connection instead, unless the user
 * signs in again before.
 */
function storeAbsenceLater(user: User): Promise<void> {
  return withSecondSession(async (handle) => {
    await handle.updateCurrentUser(user);
    const database = getFirestore(handle.app);
    connectToLocalDatabase(database);
    await new Promise<void>((resolve, reject) => {
      const stop = onAuthStateChanged(auth, (now) => now?.uid === user.uid && resolve());
      updateDoc(doc(database, COLLECTIONS.users, user.uid), absence())
        .finally(stop)
        .then(resolve, reject);
    });
  });
}
