import { arrayRemove, arrayUnion, doc, getDoc, serverTimestamp, type Transaction } from 'firebase/firestore';
import { uiText } from '@/i18n/uiText';
import { logFailure } from '@/platform/errorCode';
import { COLLECTIONS } from '@/records/collections';
import { listOf } from '@/records/fields';
import { isRecordId } from '@/records/recordId';
import { uidOf } from '@/records/uids';
import { auth } from '@/shell/backend/firebase';
import { type RecordReference, recordAt, recordsIn } from '../data/records';
import { writeNow } from '../data/writeNow';
import { forgetPerson } from '../people/people';
import { requireSameUser, requireSignedIn } from '../session';

/** A follow is a record and an entry in two lists, which always change together. */
interface Pair {
  me: string;
  other: string;
  follower: RecordReference<'users'>;
  followed: RecordReference<'users'>;
  record: RecordReference<'follows'>;
}

function pairWith(other: string, refusalOfMyself: string): Pair {
  const me = requireSignedIn();
  if (!isRecordId(other)) throw new Error(uiText('Usuario inválido'));
  if (other === me) throw new Error(refusalOfMyself);
  return {
    me,
    other,
    follower: recordAt(COLLECTIONS.users, me),
    followed: recordAt(COLLECTIONS.users, other),
    record: recordAt(COLLECTIONS.follows, `${me}_${other}`),
  };
}

async function readPair(transaction: Transaction, { me, other, follower, followed, record }: Pair) {
  const [mine, theirs, follow] = await Promise.all([
    transaction.get(follower).then((user) => user.data()),
    transaction.get(followed).then((user) => user.data()),
    transaction.get(record),
  ]);
  if (!mine) throw new Error(uiText('Tu usuario no existe'));
  if (!theirs) throw new Error(uiText('El usuario no existe'));
  // Some screens write only the lists.
  const isListed = holds(mine.following, other) || holds(theirs.followers, me);
  return {
    hasRecord: follow.exists(),
    isFollowed: follow.exists() || isListed,
    myEntries: entriesOf(other, mine.following),
    theirEntries: entriesOf(me, theirs.followers),
  };
}

/** Every form in which a list names this person: older records hold references, maps and paths. */
function entriesOf(uid: string, list: unknown): unknown[] {
  return [uid, ...listOf(list).filter((entry) => entry !== uid && uidOf(entry) === uid)];
}

function holds(list: unknown, uid: string): boolean {
  return listOf(list).includes(uid);
}

/** Follows a user and notifies them, unless they were followed already. Resolves with true, the new state. */
export async function followUser(uid: string): Promise<boolean> {
  const pair = pairWith(uid, uiText('No puedes seguirte a ti mismo'));
  const notice = doc(recordsIn(COLLECTIONS.notifications));
  const write = async (transaction: Transaction) => {
    const { hasRecord, isFollowed } = await readPair(transaction, pair);
    const { me, other, follower, followed, record } = pair;
    const createdAt = serverTimestamp();
    if (!hasRecord) {
      const people = { followerId: me, followingId: other, followerRef: follower, followingRef: followed };
      transaction.set(record, { ...people, createdAt });
    }
    transaction.update(follower, { following: arrayUnion(other) });
    transaction.update(followed, { followers: arrayUnion(me) });
    if (!isFollowed) {
      transaction.set(notice, { recipientId: other, senderId: me, type: 'follow', read: false, createdAt });
    }
  };
  await writeNow(write, { isRepeatable: true });
  forgetPerson(uid);
  return true;
}

/** Unfollows a user. Resolves with false, the new state. */
export async function unfollowUser(uid: string): Promise<boolean> {
  const pair = pairWith(uid, uiText('No puedes dejar de seguirte'));
  const write = async (transaction: Transaction) => {
    const { hasRecord, myEntries, theirEntries } = await readPair(transaction, pair);
    if (hasRecord) transaction.delete(pair.record);
    transaction.update(pair.follower, { following: arrayRemove(...myEntries) });
    transaction.update(pair.followed, { followers: arrayRemove(...theirEntries) });
  };
  await writeNow(write, { isRepeatable: true });
  forgetPerson(uid);
  return false;
}

/** Like `isFollowingUser`, part of the follow service's interface; no screen needs them yet. */
export async function toggleFollow(uid: string): Promise<{ following: boolean }> {
  const me = requireSignedIn();
  const isFollowing = await isFollowingUser(uid);
  requireSameUser(me);
  return { following: await (isFollowing ? unfollowUser(uid) : followUser(uid)) };
}

/** Whether the user follows this person. False when the read fails. */
export async function isFollowingUser(uid: string): Promise<boolean> {
  const me = auth.currentUser?.uid;
  if (!me || !isRecordId(uid) || uid === me) return false;
  try {
    const [record, mine] = await Promise.all([
      getDoc(recordAt(COLLECTIONS.follows, `${me}_${uid}`)),
      getDoc(recordAt(COLLECTIONS.users, me)),
    ]);
    return record.exists() || holds(mine.data()?.following, uid);
  } catch (error) {
    logFailure('IS FOLLOWING', error);
    return false;
  }
}
