import { nameOf } from '@/records/readers';
import { uidsOf } from '@/records/uids';
import type { UserRecord } from '@/records/user';

/** "@ana", also when the stored username has its own "@". Empty when there is none. */
export function handleOf(user: Partial<UserRecord>): string {
  const username = nameOf(user, ['username']);
  return username && `@${username.replace(/^@/, '')}`;
}

const followerCounts = new WeakMap<Partial<UserRecord>, number>();

/** Each person counts once, in whatever forms the list holds them. Long lists take a while, so the count is kept. */
export function followerCount(user: Partial<UserRecord>): number {
  const count = followerCounts.get(user) ?? uidsOf(user.followers).length;
  followerCounts.set(user, count);
  return count;
}

/** Orders names as the device's language does. */
export const compareNames = new Intl.Collator().compare;
