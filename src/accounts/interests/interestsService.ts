import { getDoc, serverTimestamp, updateDoc } from 'firebase/firestore';
import { COLLECTIONS } from '@/records/collections';
import { fieldsOf, textOf, textsOf } from '@/records/fields';
import { recordAt } from '@/services/data/records';
import { writeNow } from '@/services/data/writeNow';
import { auth } from '@/shell/backend/firebase';

export interface Interests {
  categories: string[];
  topics: string[];
}

export interface InterestsStatus extends Interests {
  completed: boolean;
  skipped: boolean;
}

function ownRecord() {
  const uid = auth.currentUser?.uid;
  if (!uid) throw new Error('USER_NOT_AUTHENTICATED');
  return recordAt(COLLECTIONS.users, uid);
}

/** Ids as they are stored: lower case, each once, in the order in which they were chosen. */
export function tidyIds(values: readonly unknown[]): string[] {
  const ids = values.map((value) => textOf(value).trim().toLowerCase());
  return [...new Set(ids)].filter((id) => id !== '');
}

export async function saveUserInterests(
  categories: readonly unknown[],
  topics: readonly unknown[],
): Promise<Interests> {
  const record = ownRecord();
  const preferences = { categories: tidyIds(categories), topics: tidyIds(topics) };
  await writeNow((transaction) => transaction.set(record, { preferences, ...passed(false) }, { merge: true }));
  return preferences;
}

/** Choices of an earlier time stay. */
export async function skipUserInterests(): Promise<void> {
  const record = ownRecord();
  await writeNow((transaction) => transaction.set(record, passed(true), { merge: true }));
}

export async function getUserInterestsStatus(): Promise<InterestsStatus> {
  const record = (await getDoc(ownRecord())).data();
  const { categories, topics } = fieldsOf(record?.preferences);
  return {
    completed: record?.onboardingInterestsCompleted === true,
    skipped: record?.onboardingInterestsSkipped === true,
    categories: textsOf(categories),
    topics: textsOf(topics),
  };
}

/** Part of the interests service's interface, like the status above; no screen needs them yet. */
export async function hasCompletedInterests(): Promise<boolean> {
  return (await getUserInterestsStatus()).completed;
}

/** Brings the step back for a person who has a record. Part of the service's interface; no screen needs it yet. */
export async function resetInterestsOnboarding(): Promise<void> {
  await updateDoc(ownRecord(), {
    onboardingInterestsCompleted: false,
    onboardingInterestsSkipped: false,
    onboardingStep: 'interests',
    interestsUpdatedAt: serverTimestamp(),
  });
}

function passed(skipped: boolean) {
  return {
    onboardingInterestsCompleted: true,
    onboardingInterestsSkipped: skipped,
    onboardingStep: 'completed',
    interestsUpdatedAt: serverTimestamp(),
  };
}
