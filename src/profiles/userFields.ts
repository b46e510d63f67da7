import { firstFilled } from '@/records/fields';
import { uidsOf } from '@/records/uids';
import type { UserRecord } from '@/records/user';

/** "@ana", also when the stored username has its own "@". Empty when there is none. */
export function handleOf(user: Partial<UserRecord>): string {
  const username = firstFilled(user, ['username']);
  return username && `@${username.replace(/^@/, '')}`;
}

/** Each person counts once, in whatever forms the list holds them. */
export function followerCount(user: Partial<UserRecord>): number {
  return uidsOf(user.followers).length;
}

/** Orders names as the device's language does. */
export const compareNames = new Intl.Collator().compare;
