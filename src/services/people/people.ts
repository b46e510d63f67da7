import { useEffect, useState } from 'react';
import { errorCode } from '@/platform/errorCode';
import { isRecordId } from '@/records/recordId';
import { joinCalls } from '@/state/joinCalls';
import { RecentCache } from '@/state/RecentCache';
import { withDeadline } from '../data/deadline';
import { readRecord } from '../data/readRecord';
import { onUserChange } from '../session';
import { type Person, personOf } from './userRecord';

const READ_TIMEOUT_MS = 12_000;

/** Null for somebody without a record. */
const known = new RecentCache<Person | null>(200);
onUserChange(() => known.clear());

/** Null when there is no such person, and when nobody can tell now. Who was read lately is not read again. */
export async function readPerson(uid: string): Promise<Person | null> {
  const person = known.get(uid);
  if (person !== undefined) return person;
  return isRecordId(uid) ? readAnew(uid) : null;
}

const readAnew = joinCalls(async (uid) => {
  try {
    const record = await withDeadline(readRecord('users', uid), READ_TIMEOUT_MS, 'person-read-timeout');
    const person = record ? personOf(record) : null;
    known.set(uid, person);
    return person;
  } catch (error) {
    console.warn('READ PERSON ERROR:', errorCode(error));
    return null;
  }
});

/** For when their record has changed. */
export function forgetPerson(uid: string): void {
  known.delete(uid);
}

/** Null until the person is known. */
export function usePerson(uid: string): Person | null {
  const [shown, setShown] = useState(() => ({ uid, person: known.get(uid) }));
  // Rows are reused: at once with who is known already.
  if (shown.uid !== uid) setShown({ uid, person: known.get(uid) });
  const isKnown = shown.uid === uid && shown.person !== undefined;
  useEffect(() => {
    if (isKnown) return;
    let isGone = false;
    void readPerson(uid).then((person) => isGone || setShown({ uid, person }));
    return () => {
      isGone = true;
    };
  }, [uid, isKnown]);
  return (shown.uid === uid && shown.person) || null;
}
