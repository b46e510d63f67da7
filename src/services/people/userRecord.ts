import { isSecureMediaAddress } from '@/platform/media/mediaAddress';
import { numberOf, textOf } from '@/records/fields';
import { NAMES, nameOf, PICTURES } from '@/records/readers';
import { uidsOf } from '@/records/uids';
import type { UserFields } from '@/records/user';
import { isPermanentlyVerified, verificationExpiry } from '@/records/verification';

/** What screens show of a user. */
export interface Person {
  /** Empty when there is none; screens then say "Usuario". */
  name: string;
  /** Without the "@". */
  username: string;
  /** Empty when there is no picture that may be loaded. */
  picture: string;
  /** Permanently verified. The badge takes a whole `Person`, because it also reads the next field. */
  verified: boolean;
  /** The end of the badge earned by invitations, in milliseconds. */
  referralVerificationUntil: number;
  followers: number;
}

/** Takes a stored record of a user, or the copy of one inside content. */
export function personOf(user: UserFields): Person {
  return {
    name: nameOf(user, NAMES.person),
    username: nameOf(user, ['username']),
    picture: PICTURES.person.map((name) => textOf(user[name]).trim()).find(isSecureMediaAddress) ?? '',
    verified: isPermanentlyVerified(user),
    referralVerificationUntil: verificationExpiry(user),
    followers: followerCount(user),
  };
}

/**
 * Whether lists of people show this record: one without a username is a sign-up that was never finished. Suspended and
 * expelled people are disabled.
 */
export function isListedPerson(user: UserFields): boolean {
  const { deleted, disabled, status } = user;
  const isActive = !deleted && !disabled && !['suspended', 'banned', 'deleted'].includes(textOf(status));
  return isActive && nameOf(user, ['username']) !== '';
}

function followerCount({ followersCount, followers }: UserFields): number {
  const counts = [followersCount, Array.isArray(followers) ? uidsOf(followers).length : followers];
  return Math.max(0, counts.map((count) => numberOf(count, Number.NaN)).find(Number.isFinite) ?? 0);
}
