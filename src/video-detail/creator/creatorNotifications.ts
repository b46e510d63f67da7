import { arrayRemove, arrayUnion, doc, updateDoc } from 'firebase/firestore';
import { readRecord } from '@/services/data/readRecord';
import { uidsOf } from '@/services/people/userRecord';
import { requireSignedIn } from '@/services/session';
import { db } from '@/shell/backend/firebase';

/** Whether the signed-in person wants to hear of this creator's new videos. */
export async function hearsOfCreator(creatorId: string): Promise<boolean> {
  const me = await readRecord('users', requireSignedIn());
  return uidsOf(me?.creatorNotifications).includes(creatorId);
}

export async function hearOfCreator(creatorId: string, wanted: boolean): Promise<void> {
  const creatorNotifications = wanted ? arrayUnion(creatorId) : arrayRemove(creatorId);
  await updateDoc(doc(db, 'users', requireSignedIn()), { creatorNotifications });
}
