import { collection, doc, getDocFromServer, getDocs, limit, onSnapshot, query, where } from 'firebase/firestore';
import { forgetPerson } from '@/services/people/people';
import { callFunction } from '@/shell/backend/callFunction';
import { auth, db } from '@/shell/backend/firebase';
import { hasCompletedProfile, withProfileDeadline } from './profileProgress';

const TIMEOUT = 15_000;

export type ProfileFields = Record<string, unknown>;

const INITIAL_FIELDS = ['username', 'display_name', 'displayName', 'biografia', 'profileTypes', 'interests'];
const EDITABLE_FIELDS = [...INITIAL_FIELDS, 'bio', 'gender', 'country', 'birthDate'];

/** The person may have signed out, or somebody else in, while a call was under way. */
function checkSession(uid: string): void {
  const user = auth.currentUser;
  if (user?.uid !== uid || !user.emailVerified) throw new Error('session-changed');
}

/** Follows the person's own record for the pages that edit it. Returns the function that stops it. */
export function observeEditableProfile(
  uid: string,
  onData: (record: ProfileFields) => void,
  onError: (error: Error) => void,
): () => void {
  const isCurrent = () => auth.currentUser?.uid === uid;
  const timer = setTimeout(() => onError(new Error('profile-timeout')), TIMEOUT);
  const stopListening = onSnapshot(
    doc(db, 'users', uid),
    { includeMetadataChanges: true },
    (snapshot) => {
      // An empty cache calls every record missing.
      if (!isCurrent() || (!snapshot.exists() && snapshot.metadata.fromCache)) return;
      clearTimeout(timer);
      const record = snapshot.data();
      if (record) onData(record);
      else onError(new Error('profile-not-found'));
    },
    (error) => {
      clearTimeout(timer);
      if (isCurrent()) onError(error);
    },
  );
  return () => {
    clearTimeout(timer);
    stopListening();
  };
}

export async function checkProfileSetupAllowed(uid: string): Promise<void> {
  checkSession(uid);
  const snapshot = await withProfileDeadline(getDocFromServer(doc(db, 'users', uid)), TIMEOUT);
  checkSession(uid);
  if (hasCompletedProfile(snapshot.data())) throw new Error('profile-already-complete');
}

export async function isUsernameFree(uid: string, username: string): Promise<boolean> {
  const holders = await getDocs(query(collection(db, 'users'), where('username', '==', username), limit(2)));
  return holders.docs.every((holder) => holder.id === uid);
}

export async function saveInitialProfile(uid: string, fields: ProfileFields): Promise<void> {
  try {
    await callProfileSetup(uid, 'initialize', pick(fields, INITIAL_FIELDS));
  } catch (error) {
    const isComplete = error instanceof Error && error.message.includes('profile-already-complete');
    throw isComplete ? new Error('profile-already-complete') : error;
  }
}

export function saveProfileEdits(uid: string, fields: ProfileFields): Promise<unknown> {
  return callProfileSetup(uid, 'edit', pick(fields, EDITABLE_FIELDS));
}

async function callProfileSetup(uid: string, action: 'initialize' | 'edit', profile: ProfileFields): Promise<unknown> {
  checkSession(uid);
  const answer = await callFunction('profileSetup', { action, profile }, TIMEOUT);
  forgetPerson(uid);
  checkSession(uid);
  return answer;
}

function pick(fields: ProfileFields, names: readonly string[]): ProfileFields {
  return Object.fromEntries(Object.entries(fields).filter(([name]) => names.includes(name)));
}
