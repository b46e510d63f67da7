import { arrayRemove, arrayUnion, doc, updateDoc } from 'firebase/firestore';
import { COLLECTIONS } from '@/records/collections';
import { withDeadline } from '@/services/data/deadline';
import { useMyPart } from '@/services/people/me';
import { uidsOf } from '@/services/people/userRecord';
import { requireSignedIn } from '@/services/session';
import { db } from '@/shell/backend/firebase';

const WRITE_TIMEOUT_MS = 15_000;

/** Whether the user wants to be notified of this creator's new videos. A change shows before it is stored. */
export function useCreatorNotifications(creatorId: string): boolean {
  return useMyPart((me) => uidsOf(me?.creatorNotifications).includes(creatorId));
}

export async function setCreatorNotifications(creatorId: string, wanted: boolean): Promise<void> {
  const creatorNotifications = wanted ? arrayUnion(creatorId) : arrayRemove(creatorId);
  const write = updateDoc(doc(db, COLLECTIONS.users, requireSignedIn()), { creatorNotifications });
  await withDeadline(write, WRITE_TIMEOUT_MS, 'deadline-exceeded');
}
