import { arrayUnion } from 'firebase/firestore';
import { COLLECTIONS } from '@/records/collections';
import { recordAt } from '@/services/data/records';
import { writeNow } from '@/services/data/writeNow';
import { unfollowUser } from '@/services/follows/follows';
import type { WriteFollow } from '@/services/follows/useFollow';
import { forgetPerson } from '@/services/people/people';
import { requireSignedIn } from '@/services/session';

/**
 * A follow from a list of people changes only the two lists: it leaves no follow record and sends no notice. An
 * unfollow is the usual one, since a follow from elsewhere has left such a record.
 */
export const writeListFollow: WriteFollow = async (uid, wanted) => {
  if (!wanted) return unfollowUser(uid);
  const me = requireSignedIn();
  await writeNow((transaction) =>
    transaction
      .update(recordAt(COLLECTIONS.users, me), { following: arrayUnion(uid) })
      .update(recordAt(COLLECTIONS.users, uid), { followers: arrayUnion(me) }),
  );
  forgetPerson(uid);
};
