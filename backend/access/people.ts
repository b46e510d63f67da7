import { OWNER_FIELDS } from '../../src/records/author.ts';
import { isRecordId } from '../../src/records/recordId.ts';
import { uidOf } from '../../src/records/uids.ts';
import { type Fields, type Reader, Reference, type Value } from '../firestore/model.ts';
import type { FieldName } from '../serverRecords.ts';
import { BYLINE } from './fieldRoles.ts';

const isOwnerField = (field: FieldName) => OWNER_FIELDS.some((name) => name === field);

/** Whether the field names the author or copies the author's name or picture, which many screens show. */
export function namesAuthor(field: FieldName): boolean {
  return isOwnerField(field) || BYLINE.includes(field);
}

export function uidsIn(list: Value | undefined): string[] {
  return Array.isArray(list) ? list.map(uidOf) : [];
}

/** The user's record. None for content that names nobody as its author. */
export function userRecord(reader: Reader, uid: unknown): Fields | undefined {
  return isRecordId(uid) ? reader.get(`users/${uid}`)?.fields : undefined;
}

/**
 * Only the author's list counts, since that is what the author sees. Anybody can write a `follows` record. The app's
 * `audience.ts` takes such a record too: it only chooses among content that every signed-in user may read.
 */
export function isFollower(reader: Reader, uid: string, author: string): boolean {
  const followers = userRecord(reader, author)?.followers;
  return Array.isArray(followers) && asSet(followers).has(uid);
}

const uidSets = new WeakMap<readonly Value[], ReadonlySet<string>>();

/** The uids in a stored list. Made once for each list, which never changes: a new video asks about every fan. */
function asSet(list: readonly Value[]): ReadonlySet<string> {
  const known = uidSets.get(list);
  if (known) return known;
  const uids = new Set(list.map(uidOf));
  uidSets.set(list, uids);
  return uids;
}

export function participantsOf(chat: Fields): string[] {
  return uidsIn(chat.participants ?? chat.participantIds);
}

/**
 * Whether every author field of a new record names this user: screens differ in which one they read.
 * Of the byline only the `copied` fields are allowed, which the review overwrites from the user's record.
 */
export function isSignedBy(uid: string, fields: Fields, copied: readonly FieldName[] = []): boolean {
  const names = (Object.keys(fields) as FieldName[]).filter((field) => namesAuthor(field) && !copied.includes(field));
  return names.length > 0 && names.every((field) => isOwnerField(field) && isPlainName(fields[field], uid));
}

/** Whether the value is this uid or a reference to this user, the two forms that the app writes. */
export function isPlainName(value: Value | undefined, uid: string): boolean {
  return value === uid || (value instanceof Reference && value.path === `users/${uid}`);
}
