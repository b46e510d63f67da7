import { runTransaction, type Transaction } from 'firebase/firestore';
import { errorCode } from '@/platform/errorCode';
import { db } from '@/shell/backend/firebase';
import { withDeadline } from './deadline';

const TIMEOUT_MS = 20_000;
const MOST_ATTEMPTS = 4;
const LONGEST_PAUSE_MS = 500;

/**
 * Stores the writes together, or fails. It runs as a transaction: offline a plain write would show as done, wait in the
 * SDK's queue, and be stored after the user was told that it had failed.
 */
export async function writeNow(write: (transaction: Transaction) => unknown): Promise<void> {
  const endsAt = Date.now() + TIMEOUT_MS;
  for (let attempt = 1; ; attempt++) {
    const storing = runTransaction(db, async (transaction) => write(transaction), { maxAttempts: 1 });
    try {
      await withDeadline(storing, endsAt - Date.now(), 'deadline-exceeded');
      return;
    } catch (error) {
      // "aborted" means that others were writing the same record, and that nothing was stored. After any other failure
      // the writes may have been stored, and an `increment` would count twice.
      if (errorCode(error) !== 'aborted' || attempt === MOST_ATTEMPTS) throw error;
    }
    await new Promise((resolve) => setTimeout(resolve, Math.random() * LONGEST_PAUSE_MS * attempt));
  }
}
