import { arrayRemove, arrayUnion, increment, serverTimestamp, type Transaction, updateDoc } from 'firebase/firestore';
import { COLLECTIONS } from '@/records/collections';
import { textsOf } from '@/records/fields';
import { readOnServer } from '@/services/data/readOnServer';
import { recordAt } from '@/services/data/records';
import { storeNewRecord } from '@/services/data/storeNewRecord';
import { unlessDone } from '@/services/data/unlessDone';
import { writeNow } from '@/services/data/writeNow';
import { unfollowUser } from '@/services/follows/follows';
import type { WriteFollow } from '@/services/follows/useFollow';
import { forgetPerson } from '@/services/people/people';
import { requireSignedIn } from '@/services/session';
import type { Story } from '../story';

const storyRecord = (id: string) => recordAt(COLLECTIONS.stories, id);

export function markStorySeen(id: string, uid: string): Promise<void> {
  return updateDoc(storyRecord(id), { views: arrayUnion(uid) });
}

export async function setStoryLike(id: string, liked: boolean): Promise<void> {
  const uid = requireSignedIn();
  const story = storyRecord(id);
  const likes = liked ? arrayUnion(uid) : arrayRemove(uid);
  await unlessDone(
    writeNow((transaction) => transaction.update(story, { likes })),
    async () => textsOf((await readOnServer(story))?.likes).includes(uid) === liked,
  );
}

export function countStoryShare(id: string): Promise<void> {
  return updateDoc(storyRecord(id), { shares: increment(1) });
}

export async function deleteStory(id: string): Promise<void> {
  await writeNow((transaction) => transaction.delete(storyRecord(id)));
}

/** Stores the reply and counts it on its story, both or neither. */
export async function sendStoryReply({ id, userId }: Story, message: string, version?: object): Promise<void> {
  const reply = { storyId: id, senderId: requireSignedIn(), receiverId: userId, message, createdAt: serverTimestamp() };
  const count = (transaction: Transaction) => transaction.update(storyRecord(id), { replies: increment(1) });
  await storeNewRecord(COLLECTIONS.storyReplies, reply, count, version);
}

/** A follow from a story changes the two lists and leaves a notice of the older kind. */
export const writeStoryFollow: WriteFollow = async (uid, wanted) => {
  if (!wanted) return unfollowUser(uid);
  const me = requireSignedIn();
  const notice = {
    senderRef: `/users/${me}`,
    receiverRef: `/users/${uid}`,
    type: 'follow',
    message: 'empezó a seguirte',
    read: false,
    timestamp: serverTimestamp(),
  };
  await storeNewRecord(COLLECTIONS.olderNotifications, notice, (also) =>
    also
      .update(recordAt(COLLECTIONS.users, uid), { followers: arrayUnion(me) })
      .update(recordAt(COLLECTIONS.users, me), { following: arrayUnion(uid) }),
  );
  forgetPerson(uid);
};
