import { isSecureMediaAddress } from '@/platform/media/mediaAddress';
import { numberOf } from '@/records/fields';
import { isRecordId } from '@/records/recordId';
import { isPermanentlyVerified, verificationExpiry } from '@/records/verification';

/** A stored `users/{uid}` record, or a copy of it inside content. Older records use other field names. */
export type UserFields = { readonly [name: string]: unknown };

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

const NAMES = ['display_name', 'displayName', 'name', 'username'];
const PICTURES = ['photo_url', 'photoURL', 'photoUrl', 'avatar', 'profileImage', 'profile_image'];

export function personOf(user: UserFields): Person {
  return {
    name: textsIn(user, NAMES)[0] ?? '',
    username: textsIn(user, ['username'])[0] ?? '',
    picture: textsIn(user, PICTURES).find(isSecureMediaAddress) ?? '',
    verified: isPermanentlyVerified(user),
    referralVerificationUntil: verificationExpiry(user),
    followers: followerCount(user),
  };
}

/** Whether lists of people show this record: one without a username is a sign-up that was never finished. */
export function isListedPerson(user: UserFields): boolean {
  return textsIn(user, ['username']).length > 0;
}

function textsIn(user: UserFields, names: readonly string[]): string[] {
  return names.flatMap((name) => {
    const value = user[name];
    return typeof value === 'string' && value.trim() ? [value.trim()] : [];
  });
}

function followerCount({ followersCount, followers }: UserFields): number {
  const counts = [followersCount, Array.isArray(followers) ? followers.length : followers];
  return Math.max(0, counts.map((count) => numberOf(count, Number.NaN)).find(Number.isFinite) ?? 0);
}

/** A person is stored as "ana", "/users/ana", a reference, {id}, {uid} or {path}. Empty when it is none of these. */
export function uidOf(value: unknown): string {
  if (typeof value === 'string') return value.slice(value.lastIndexOf('/') + 1).trim();
  if (typeof value !== 'object' || value === null) return '';
  const { id, uid, path } = value as { id?: unknown; uid?: unknown; path?: unknown };
  return uidOf([id, uid, path].find((name) => typeof name === 'string'));
}

/** The first of the values that names a person. */
export function firstUid(...values: readonly unknown[]): string {
  return values.map(uidOf).find((uid) => uid !== '') ?? '';
}

/** The people in a stored `followers` or `following` list, each once. */
export function uidsOf(list: unknown): string[] {
  return Array.isArray(list) ? [...new Set(list.map(uidOf))].filter(isRecordId) : [];
}
