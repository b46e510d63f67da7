import { documentId, query } from 'firebase/firestore';
import { useEffect, useState } from 'react';
import { uiText } from '@/i18n/uiText';
import { logFailure } from '@/platform/errorCode';
import { COLLECTIONS } from '@/records/collections';
import { isRecordId } from '@/records/recordId';
import { joinCalls } from '@/state/joinCalls';
import { loadedValue } from '@/state/load';
import { useRetryOnReconnection } from '@/state/reconnection';
import { useStore } from '@/state/Store';
import { withDeadline } from '../data/deadline';
import { inParts, MOST_QUERY_VALUES } from '../data/inParts';
import { readRecord, readRecords } from '../data/readRecord';
import { recordsIn, where } from '../data/records';
import { userCache, userStore } from '../session';
import { myRecord } from './me';
import { type Person, personOf } from './userRecord';

const READ_TIMEOUT_MS = 12_000;

/** Null for somebody without a record. */
const known = userCache<Person | null>(200);
/** How often each person's record was reported as changed. */
const changes = userStore<ReadonlyMap<string, number>>(new Map());

/** Null when there is no such person, and when the read fails. Answers are kept for ten minutes. */
export async function readPerson(uid: string): Promise<Person | null> {
  const person = known.get(uid);
  if (person !== undefined) return person;
  return isRecordId(uid) ? readAnew(uid) : null;
}

/** `readPerson` for the authors of a list, in their order. One query reads many of them. */
export async function readPeople(uids: readonly string[]): Promise<(Person | null)[]> {
  // Not taken from the cache at the end: it may hold fewer people than were asked for.
  const people = new Map(uids.map((uid) => [uid, known.get(uid)]));
  const found = await readTogether([...people.keys()].filter((uid) => people.get(uid) === undefined));
  return uids.map((uid) => people.get(uid) ?? found.get(uid) ?? null);
}

/** Reads people anew who may have another name or picture. The known ones show until then, and also if that fails. */
export async function renewPeople(uids: readonly string[]): Promise<void> {
  const found = await readTogether(uids);
  announceChange([...found.keys()]);
}

async function readTogether(uids: readonly string[]): Promise<ReadonlyMap<string, Person>> {
  const people = new Map<string, Person>();
  const reads = inParts(uids.filter(isRecordId), MOST_QUERY_VALUES).map(async (part) => {
    const found = readRecords(query(recordsIn(COLLECTIONS.users), where(documentId(), 'in', part)));
    for (const record of await withDeadline(found, READ_TIMEOUT_MS, 'person-read-timeout')) {
      const person = personOf(record);
      known.set(record.id, person);
      people.set(record.id, person);
    }
  });
  await Promise.all(reads).catch((error: unknown) => logFailure('READ PEOPLE', error));
  return people;
}

const readAnew = joinCalls(async (uid) => {
  try {
    const record = await withDeadline(readRecord(COLLECTIONS.users, uid), READ_TIMEOUT_MS, 'person-read-timeout');
    const person = record ? personOf(record) : null;
    known.set(uid, person);
    return person;
  } catch (error) {
    logFailure('READ PERSON', error);
    return null;
  }
});

/** Call it after changing somebody's record: whatever shows them reads it again. */
export function forgetPerson(uid: string): void {
  known.delete(uid);
  announceChange([uid]);
}

function announceChange(uids: readonly string[]): void {
  const counts = new Map(changes.get());
  for (const uid of uids) counts.set(uid, (counts.get(uid) ?? 0) + 1);
  changes.set(counts);
}

// A read of the own record is answered from its listener, which can be a moment behind a change
// that the server has made. So the own cards follow the listener too.
let ownCard = '';
myRecord.subscribe(() => {
  const record = loadedValue(myRecord.get());
  const card = record ? JSON.stringify(personOf(record)) : '';
  if (record && ownCard && card !== ownCard) forgetPerson(record.id);
  ownCard = card;
});

/** Null until the person is known. */
export function usePerson(uid: string): Person | null {
  return usePersonIfKnown(uid) ?? null;
}

/** Stands in place of a name until it has been read: a space that keeps the height of its line. */
export const NO_NAME_YET = '\u00A0';

/** What to call the person of `usePersonIfKnown`. `carried` is the name that the content itself has for them. */
export function nameToShow(person: Person | null | undefined, carried = ''): string {
  return person?.name || carried || (person === undefined ? NO_NAME_YET : uiText('Usuario'));
}

/** Undefined during the first read, then null if there is no such person or the read has failed. */
export function usePersonIfKnown(uid: string): Person | null | undefined {
  const version = useStore(changes, (counts) => counts.get(uid) ?? 0);
  const [shown, setShown] = useState(() => ({ uid, version, person: known.get(uid) }));
  // List rows are reused for other people: a cached person has to show in the same render.
  if (shown.uid !== uid) setShown({ uid, version, person: known.get(uid) });
  const isCurrent = shown.uid === uid && shown.version === version && shown.person !== undefined;
  useRetryOnReconnection(shown.person === null && isRecordId(uid), () => forgetPerson(uid));

  useEffect(() => {
    if (isCurrent) return;
    let isGone = false;
    void readPerson(uid).then(
      (person) => isGone || setShown((last) => ({ uid, version, person: person ?? last.person ?? null })),
    );
    return () => {
      isGone = true;
    };
  }, [uid, version, isCurrent]);
  return shown.uid === uid ? shown.person : undefined;
}
