import type { User } from 'firebase/auth';
import type { Transaction } from 'firebase/firestore';
import { readKey, writeKey } from '@/platform/device/keyValueStore';
import { COLLECTIONS } from '@/records/collections';
import { tidyProfileName } from '@/records/names';
import type { UserFields } from '@/records/user';
import { readRecord } from '@/services/data/readRecord';
import { recordAt } from '@/services/data/records';
import { writeNow } from '@/services/data/writeNow';
import { requireSameUser } from '@/services/session';
import { auth } from '@/shell/backend/firebase';
import { hasCompletedProfile, PROGRESS_TIMEOUT, withProfileDeadline } from './profileProgress';

const DEVICE_TIMEOUT = 1500;

/** Names that a sign-in provider handed over once, apart from the account. */
const remembered = new Map<string, string>();
const observers = new Map<string, Set<(name: string) => void>>();

const nameKey = (uid: string) => `korvex.appleName.v1.${uid}`;
const isSignedIn = (uid: string) => auth.currentUser?.uid === uid;

export function availableProfileName(record: UserFields | undefined, fallback?: unknown): string {
  return tidyProfileName(record?.display_name) || tidyProfileName(record?.displayName) || tidyProfileName(fallback);
}

/** The best-known name of the signed-in person; empty when there is none. */
export async function loadProfileName(uid: string): Promise<string> {
  if (!isSignedIn(uid)) return '';
  const [record, stored] = await Promise.all([
    withProfileDeadline(readRecord(COLLECTIONS.users, uid)).catch(() => undefined),
    withProfileDeadline(readKey(nameKey(uid)), DEVICE_TIMEOUT).catch(() => null),
  ]);
  if (!isSignedIn(uid)) return '';
  return (
    availableProfileName(record, remembered.get(uid)) ||
    tidyProfileName(stored) ||
    tidyProfileName(auth.currentUser?.displayName)
  );
}

/** Delivers the name known now, then better ones as they come. Returns the function that stops it. */
export function observeProfileName(uid: string, onName: (name: string) => void): () => void {
  const ofPerson = observers.get(uid) ?? new Set();
  const deliver = (name: string) => {
    if (name && ofPerson.has(deliver) && isSignedIn(uid)) onName(name);
  };
  observers.set(uid, ofPerson.add(deliver));
  deliver(remembered.get(uid) || tidyProfileName(auth.currentUser?.displayName));
  loadProfileName(uid).then(deliver, () => undefined);
  return () => {
    ofPerson.delete(deliver);
    if (ofPerson.size === 0) observers.delete(uid);
  };
}

/**
 * Some providers tell the name only at the very first sign-in: it is kept until the profile has one. Part of the
 * profile name's interface; no sign-in needs it yet.
 */
export async function persistAppleName(user: User, given: unknown): Promise<void> {
  const name = tidyProfileName(given);
  const { uid } = user;
  if (!name || auth.currentUser !== user) return;
  remembered.set(uid, name);
  for (const deliver of observers.get(uid) ?? []) deliver(name);
  await withProfileDeadline(writeKey(nameKey(uid), name), DEVICE_TIMEOUT).catch(() => undefined);
  if (!isSignedIn(uid)) return;
  const path = recordAt(COLLECTIONS.users, uid);
  const fill = async (transaction: Transaction) => {
    const record = (await transaction.get(path)).data();
    requireSameUser(uid);
    if (hasCompletedProfile(record) || availableProfileName(record)) return;
    transaction.set(path, { display_name: name, displayName: name }, { merge: true });
  };
  await writeNow(fill, { isRepeatable: true, timeoutMs: PROGRESS_TIMEOUT });
}
