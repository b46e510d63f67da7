import { isRecordId } from '../../../src/records/recordId.ts';
import { hasBlocked } from '../../access/blockedUsers.ts';
import { participantsOf, uidsIn } from '../../access/people.ts';
import { newRecord } from '../../firestore/commonWrites.ts';
import type { Fields, Write } from '../../firestore/model.ts';
import type { DocumentStore } from '../../firestore/store.ts';
import { messageNotice } from './messageNotices.ts';

/** A new chat for each friend of this user who has none with them. Friends follow each other, and neither blocks. */
export function missingChats(store: DocumentStore, uid: string): Write[] {
  const user = store.get(`users/${uid}`)?.fields;
  if (!user) return [];
  const chats = store.find({
    collection: 'chats',
    where: { field: ['participants'], op: 'array-contains', value: uid },
  });
  const known = new Set([uid, ...chats.flatMap(({ fields }) => participantsOf(fields))]);
  const [following, followers] = [new Set(uidsIn(user.following)), new Set(uidsIn(user.followers))];

  const isFriend = (other: string) => {
    const theirs = store.get(`users/${other}`)?.fields;
    if (!theirs || hasBlocked(store, uid, other) || hasBlocked(store, other, uid)) return false;
    // A follow counts from either side's list: only the follower can write themself into either.
    const isFollowed = following.has(other) || uidsIn(theirs.followers).includes(uid);
    return isFollowed && (followers.has(other) || uidsIn(theirs.following).includes(uid));
  };
  return [...following.union(followers)]
    .filter((other) => isRecordId(other) && !known.has(other) && isFriend(other))
    .map((other) =>
      newRecord('chats', { participants: [uid, other].sort(), unreadCount: {} }, ['createdAt', 'updatedAt']),
    );
}

/** Tells the other side of a direct message. */
export function afterDirectMessage(store: DocumentStore, chatId: string, { senderId = null }: Fields): Write[] {
  return participantsOf(store.get(`chats/${chatId}`)?.fields ?? {})
    .filter((uid) => uid !== senderId)
    .flatMap((uid) => messageNotice(store, uid, chatId, { senderId }));
}
