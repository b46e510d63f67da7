import { type Fields, Reference, type Value } from '../firestore/model.ts';
import { isMap } from '../firestore/values.ts';

/** Every name under which a record keeps who made it. The first one present counts. */
const OWNER_FIELDS = [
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
] as const;

export function isOwnerField(field: string): boolean {
  return OWNER_FIELDS.some((name) => name === field);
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

/** Readers differ in which owner field they look at, so all of them have to tell the same. */
export function isSignedBy(uid: string, fields: Fields): boolean {
  const names = OWNER_FIELDS.flatMap((field) => namesIn(fields[field]));
  return names.length > 0 && names.every((name) => uidOf(name) === uid);
}

function namesIn(value: Value | undefined): Value[] {
  if (value === undefined) return [];
  return isMap(value) ? [value.id ?? value.uid ?? null, value.uid ?? value.id ?? null] : [value];
}

/** The two forms in which the app writes a person into a list. */
export function isPlainName(entry: Value, uid: string): boolean {
  return entry === uid || (entry instanceof Reference && entry.path === `users/${uid}`);
}
