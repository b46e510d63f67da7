import { isSecureMediaAddress } from '@/platform/mediaAddress';
import { isRecordId } from '@/records/recordId';

/** A stored `users/{uid}` record. Over the years the same things were kept under several names. */
export type UserFields = { readonly [name: string]: unknown };

const NAMES = ['display_name', 'displayName', 'name', 'username'];
const PICTURES = ['photo_url', 'photoURL', 'photoUrl', 'avatar', 'profileImage', 'profile_image'];

function texts(user: UserFields | undefined, fields: readonly string[]): string[] {
  return fields.flatMap((field) => {
    const value = user?.[field];
    return typeof value === 'string' && value.trim() ? [value.trim()] : [];
  });
}

/** Empty when the record has none; screens then say "Usuario". */
export function userName(user: UserFields | undefined): string {
  return texts(user, NAMES)[0] ?? '';
}

/** The name after "@". */
export function userHandle(user: UserFields | undefined): string {
  return texts(user, ['username'])[0] ?? '';
}

/** Empty when there is no picture that may be loaded. */
export function userPicture(user: UserFields | undefined): string {
  return texts(user, PICTURES).find(isSecureMediaAddress) ?? '';
}

/** Whether lists of people show this record: one without a username is a sign-up that was never finished. */
export function isListedPerson(user: UserFields | undefined): boolean {
  return userHandle(user) !== '';
}

/** A person is stored as "ana", "/users/ana", a reference, {id}, {uid} or {path}. Empty when it is none of these. */
export function uidOf(value: unknown): string {
  if (typeof value === 'string') return value.slice(value.lastIndexOf('/') + 1).trim();
  if (typeof value !== 'object' || value === null) return '';
  const { id, uid, path } = value as { id?: unknown; uid?: unknown; path?: unknown };
  return uidOf([id, uid, path].find((name) => typeof name === 'string'));
}

/** The people in a stored `followers` or `following` list, each once. */
export function uidsOf(list: unknown): string[] {
  return Array.isArray(list) ? [...new Set(list.map(uidOf))].filter(isRecordId) : [];
}
