import { firstFilled, listOf } from '@/records/fields';
import type { UserRecord } from '@/records/user';

/** "@ana", also when the stored username has its own "@". Empty when there is none. */
export function handleOf(user: Partial<UserRecord>): string {
  const username = firstFilled(user, ['username']);
  return username && `@${username.replace(/^@/, '')}`;
}

/** Every stored entry counts, whatever its form. */
export function followerCount(user: Partial<UserRecord>): number {
  return listOf(user.followers).length;
}

/** Orders names as the device's language does. */
export const compareNames = new Intl.Collator().compare;
