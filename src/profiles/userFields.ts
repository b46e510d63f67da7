import { type Fields, firstFilled, listOf } from '@/records/fields';

export const PICTURE_FIELDS = ['photo_url', 'photoURL', 'avatar'];

/** Empty when the record has no name: each screen has its own word for that. */
export function nameOf(user: Fields): string {
  return firstFilled(user, ['display_name', 'displayName', 'username']);
}

/** "@ana", also when the stored username has its own "@". Empty when there is none. */
export function handleOf(user: Fields): string {
  const username = firstFilled(user, ['username']);
  return username && `@${username.replace(/^@/, '')}`;
}

/** Every stored entry counts, whatever its form. */
export function followerCount(user: Fields): number {
  return listOf(user.followers).length;
}

/** Orders names as the device's language does. */
export const compareNames = new Intl.Collator().compare;
