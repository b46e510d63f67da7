import { limit, query } from 'firebase/firestore';
import { COLLECTIONS } from '@/records/collections';
import { nameOf } from '@/records/readers';
import type { UserRecord } from '@/records/user';
import { readRecord, readRecords } from '@/services/data/readRecord';
import { recordsIn } from '@/services/data/records';
import { ENTRY_RULES, followListIds } from '@/services/people/followList';
import { isListedPerson } from '@/services/people/userRecord';
import { requireSignedIn } from '@/services/session';
import { compareNames, followerCount } from '../userFields';

const SUGGESTIONS = 40;

export type FollowMode = 'followers' | 'following';

/** Their uids. Empty for somebody who doesn't exist. */
export async function readFollowList(uid: string, mode: FollowMode): Promise<string[]> {
  const user = await readRecord(COLLECTIONS.users, uid);
  return followListIds(user?.[mode], ENTRY_RULES.followLists);
}

/** The uids of the people whom the user follows and who follow back. */
export async function readFriends(): Promise<string[]> {
  const me = await readRecord(COLLECTIONS.users, requireSignedIn());
  const followers = new Set(followListIds(me?.followers, ENTRY_RULES.friends));
  return followListIds(me?.following, ENTRY_RULES.friends).filter((uid) => followers.has(uid));
}

/** The first users by id, those with the most followers on top. */
export async function readSuggestions(): Promise<UserRecord[]> {
  const me = requireSignedIn();
  const users = await readRecords(query(recordsIn(COLLECTIONS.users), limit(SUGGESTIONS)));
  const others = users.filter((user) => user.id !== me && isListedPerson(user));
  return sortedByName(others).sort((a, b) => followerCount(b) - followerCount(a));
}

export function sortedByName(users: readonly UserRecord[]): UserRecord[] {
  return users
    .map((user) => ({ user, name: nameOf(user).toLowerCase() }))
    .sort((a, b) => compareNames(a.name, b.name))
    .map(({ user }) => user);
}
