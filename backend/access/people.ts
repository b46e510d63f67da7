import { type Fields, Reference, type Value } from '../firestore/model.ts';
import { isMap } from '../firestore/values.ts';

/** The fields that can name a record's author. The first one present counts. */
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

/** Copies of the author's name and picture. Many screens show them without loading the author's record. */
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

export function uidsIn(list: Value | undefined): string[] {
  return Array.isArray(list) ? list.map(uidOf) : [];
}

export function participantsOf(chat: Fields): string[] {
  return uidsIn(chat.participants ?? chat.participantIds);
}

export function ownerOf(fields: Fields): string {
  for (const name of OWNER_FIELDS) {
    const uid = uidOf(fields[name]);
    if (uid !== '') return uid;
  }
  return '';
}

/**
 * Whether every author field of a new record names this user: screens differ in which one they read.
 * Of the byline only the `copied` fields are allowed, which the review overwrites from the user's record.
 */
export function isSignedBy(uid: string, fields: Fields, copied: readonly string[] = []): boolean {
  const names = Object.keys(fields).filter((field) => namesAuthor(field) && !copied.includes(field));
  return names.length > 0 && names.every((field) => OWNER_FIELDS.includes(field) && isPlainName(fields[field], uid));
}

/** Whether the value is this uid or a reference to this user, the two forms that the app writes. */
export function isPlainName(value: Value | undefined, uid: string): boolean {
  return value === uid || (value instanceof Reference && value.path === `users/${uid}`);
}
