import { type Fields, Reference, type Value } from '../firestore/model.ts';
import { isMap } from '../firestore/values.ts';

/** Every name under which a record keeps who made it. The first one present counts. */
const OWNER_FIELDS: readonly string[] = [
  'userRef',
  'userId',
  'userUid',
  'ownerId',
  'ownerRef',
  'authorId',
  'creatorId',
  'senderId',
  'senderRef',
  'uid',
  'user',
];

/** What a record may say about its author besides. Many screens show it without a look at the author's own record. */
const BYLINE: readonly string[] = [
  'username',
  'userName',
  'display_name',
  'displayName',
  'creatorName',
  'authorName',
  'senderUsername',
  'avatar',
  'userAvatar',
  'senderAvatar',
  'senderVerified',
  'author',
  'userData',
  'authorData',
];

export function namesAuthor(field: string): boolean {
  return OWNER_FIELDS.includes(field) || BYLINE.includes(field);
}

/** A person is stored as "ana", "/users/ana", a reference, {id}, {uid} or {path}. */
export function uidOf(value: Value | undefined): string {
  const name = isMap(value) ? (value.id ?? value.uid ?? value.path) : value;
  const text = name instanceof Reference ? name.path : name;
  return typeof text === 'string' ? text.slice(text.lastIndexOf('/') + 1).trim() : '';
}

export function ownerOf(fields: Fields): string {
  for (const name of OWNER_FIELDS) {
    const uid = uidOf(fields[name]);
    if (uid !== '') return uid;
  }
  return '';
}

/**
 * Whether a new record names this person alone: readers differ in which field they look at. Of the
 * byline it may have only the `copied` fields, which the review takes anew from the author's record.
 */
export function isSignedBy(uid: string, fields: Fields, copied: readonly string[] = []): boolean {
  const names = Object.keys(fields).filter((field) => namesAuthor(field) && !copied.includes(field));
  return names.length > 0 && names.every((field) => OWNER_FIELDS.includes(field) && isPlainName(fields[field], uid));
}

/** The two forms in which the app writes a person. */
export function isPlainName(value: Value | undefined, uid: string): boolean {
  return value === uid || (value instanceof Reference && value.path === `users/${uid}`);
}
