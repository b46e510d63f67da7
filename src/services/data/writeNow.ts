import { runTransaction, type Transaction } from 'firebase/firestore';
import { errorCode } from '@/platform/errorCode';
import { db } from '@/shell/backend/firebase';
import { withDeadline } from './deadline';

const TIMEOUT_MS = 20_000;
const MOST_ATTEMPTS = 4;
const LONGEST_PAUSE_MS = 500;

let lastWriteAt = 0;

/** Whether the user has changed something since then, so that what was read before may be out of date. */
export function hasWrittenSince(time: number): boolean {
  return lastWriteAt >= time;
}

/** Every write of something that lists show ends with this. */
export function noteWrite(): void {
  lastWriteAt = Date.now();
}

interface WriteOptions {
  /** False for a counter that no list shows. */
  isNoted?: boolean;
}

/** Others were writing the same records, and nothing was stored. */
export function isCollision(error: unknown): boolean {
  return ['aborted', 'failed-precondition', 'already-exists'].includes(errorCode(error));
}

/** The writes may have been stored, and only the answer was lost. */
export function isUnanswered(error: unknown): boolean {
  return ['unavailable', 'unknown', 'internal', 'deadline-exceeded', 'cancelled'].includes(errorCode(error));
}

/**
 * Stores the writes together, or fails. It runs as a transaction: offline a plain write would show as done, wait in the
 * SDK's queue, and be stored after the user was told that it had failed.
 */
export async function writeNow(
  write: (transaction: Transaction) => unknown,
  { isNoted = true }: WriteOptions = {},
): Promise<void> {
  const endsAt = Date.now() + TIMEOUT_MS;
  for (let attempt = 1; ; attempt++) {
    const storing = runTransaction(db, async (transaction) => write(transaction), { maxAttempts: 1 });
    try {
      await withDeadline(storing, endsAt - Date.now(), 'deadline-exceeded');
      return;
    } catch (error) {
      // After any other failure the writes may have been stored, and an `increment` would count twice.
      if (!isCollision(error) || attempt === MOST_ATTEMPTS) throw error;
    } finally {
      if (isNoted) noteWrite();
    }
    await new Promise((resolve) => setTimeout(resolve, Math.random() * LONGEST_PAUSE_MS * attempt));
  }
}
