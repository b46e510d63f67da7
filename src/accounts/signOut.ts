import { signOut as endSession } from 'firebase/auth';
import { serverTimestamp, updateDoc } from 'firebase/firestore';
import { unregisterPushToken } from '@/activity/pushRegistration';
import { COLLECTIONS } from '@/records/collections';
import { recordAt } from '@/services/data/records';
import { auth } from '@/shell/backend/firebase';
import { withProfileDeadline } from './profile/profileProgress';

const PRESENCE_TIMEOUT = 1000;

/**
 * The one way out for all screens. Else others would see the person online for ever, and whoever holds the phone next
 * would get the person's notifications.
 */
export async function signOut(): Promise<void> {
  const uid = auth.currentUser?.uid;
  if (uid) {
    await unregisterPushToken();
    const offline = updateDoc(recordAt(COLLECTIONS.users, uid), { online: false, lastSeen: serverTimestamp() });
    await withProfileDeadline(offline, PRESENCE_TIMEOUT).catch(() => undefined);
  }
  await endSession(auth);
}
