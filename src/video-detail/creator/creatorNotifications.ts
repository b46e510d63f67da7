import { arrayRemove, arrayUnion } from 'firebase/firestore';
import { COLLECTIONS } from '@/records/collections';
import { uidsOf } from '@/records/uids';
import { recordAt } from '@/services/data/records';
import { writeNow } from '@/services/data/writeNow';
import { useMyPart } from '@/services/people/me';
import { requireSignedIn } from '@/services/session';

/** Whether the user wants to be notified of this creator's new videos. */
export function useCreatorNotifications(creatorId: string): boolean {
  return useMyPart((me) => uidsOf(me?.creatorNotifications).includes(creatorId));
}

export async function setCreatorNotifications(creatorId: string, wanted: boolean): Promise<void> {
  const creatorNotifications = wanted ? arrayUnion(creatorId) : arrayRemove(creatorId);
  const me = recordAt(COLLECTIONS.users, requireSignedIn());
  await writeNow((transaction) => transaction.update(me, { creatorNotifications }));
}
