import { runTransaction, type Transaction } from 'firebase/firestore';
import { db } from '@/shell/backend/firebase';
import { withDeadline } from './deadline';

const TIMEOUT_MS = 20_000;

/**
 * Stores the writes together, or fails. It runs as a transaction: offline a plain write would show as done, wait in the
 * SDK's queue, and be stored after the user was told that it had failed.
 */
export async function writeNow(write: (transaction: Transaction) => unknown): Promise<void> {
  const storing = runTransaction(db, async (transaction) => write(transaction), { maxAttempts: 1 });
  await withDeadline(storing, TIMEOUT_MS, 'deadline-exceeded');
}
