import { type DocumentReference, runTransaction, type UpdateData } from 'firebase/firestore';
import { COLLECTIONS } from '@/records/collections';
import { fieldsOf } from '@/records/fields';
import type { UserFields } from '@/records/user';
import { auth, db } from '@/shell/backend/firebase';
import { withDeadline } from '../data/deadline';
import { readOnServer } from '../data/readOnServer';
import { recordAt } from '../data/records';
import { isUnanswered } from '../data/writeNow';

type Decide<Outcome> = (me: UserFields, write: (changes: UserFields) => void) => Outcome;

const TIMEOUT_MS = 30_000;

/**
 * Changes the signed-in user's record in one transaction, and resolves with what `decide` returns.
 *
 * `decide` runs again when the record has changed meanwhile, and also when the answer to its own write was lost: it
 * has to tell from the record that its work is done already. Whatever it throws ends the transaction without a write.
 */
export async function changeMyRecord<Outcome>(decide: Decide<Outcome>): Promise<Outcome> {
  const uid = auth.currentUser?.uid;
  if (!uid) throw new Error('unauthenticated');
  const user = recordAt(COLLECTIONS.users, uid);
  let isOver = false;
  const running = runTransaction(db, async (transaction) => {
    const me = (await transaction.get(user)).data();
    if (!me) throw new Error('USER_NOT_FOUND');
    // The SDK may try again long after the caller was told of a failure.
    if (isOver) throw new Error('deadline-exceeded');
    return decide(me, (changes) => {
      if (Object.keys(changes).length > 0) transaction.update(user, changes as UpdateData<UserFields>);
    });
  });
  const answer = () => withDeadline(running, TIMEOUT_MS, 'deadline-exceeded');
  try {
    return await answer();
  } catch (error) {
    if (!isUnanswered(error)) throw error;
    const stored = await storedOutcome(user, decide).catch(() => {
      throw error;
    });
    // The server can be reached, so a write that isn't stored yet may still be.
    return stored ? stored.outcome : await answer();
  } finally {
    isOver = true;
  }
}

/** What `decide` says of the record on the server, if its work is done there: then it changes nothing more. */
async function storedOutcome<Outcome>(user: DocumentReference<UserFields>, decide: Decide<Outcome>) {
  const me = await readOnServer(user);
  if (!me) return undefined;
  let isDone = true;
  const outcome = decide(me, (changes) => {
    isDone = Object.entries(changes).every(([field, value]) => fieldsOf(me)[field] === value);
  });
  return isDone ? { outcome } : undefined;
}
