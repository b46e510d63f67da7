import { runTransaction, type UpdateData } from 'firebase/firestore';
import { COLLECTIONS } from '@/records/collections';
import type { UserFields } from '@/records/user';
import { auth, db } from '@/shell/backend/firebase';
import { withDeadline } from '../data/deadline';
import { recordAt } from '../data/records';

const TIMEOUT_MS = 30_000;

/**
 * Changes the signed-in user's record in one transaction, and resolves with what `decide` returns.
 *
 * `decide` runs again when the record has changed meanwhile, and also when the answer to its own write was lost: it
 * has to tell from the record that its work is done already. Whatever it throws ends the transaction without a write.
 */
export async function changeMyRecord<Outcome>(
  decide: (me: UserFields, write: (changes: UserFields) => void) => Outcome,
): Promise<Outcome> {
  const uid = auth.currentUser?.uid;
  if (!uid) throw new Error('unauthenticated');
  const user = recordAt(COLLECTIONS.users, uid);
  const running = runTransaction(db, async (transaction) => {
    const me = (await transaction.get(user)).data();
    if (!me) throw new Error('USER_NOT_FOUND');
    return decide(me, (changes) => {
      if (Object.keys(changes).length > 0) transaction.update(user, changes as UpdateData<UserFields>);
    });
  });
  return withDeadline(running, TIMEOUT_MS, 'deadline-exceeded');
}
