import { runTransaction, type Transaction } from 'firebase/firestore';
import { errorCode } from '@/platform/errorCode';
import { db } from '@/shell/backend/firebase';
import { withDeadline } from './deadline';

const TIMEOUT_MS = 20_000;
const MOST_ATTEMPTS = 5;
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
  /** True for writes that do no harm if they are stored already: they are also tried again after a lost answer. */
  isRepeatable?: boolean;
  timeoutMs?: number;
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
 * Stores the writes together, or fails. Resolves with what `write` returns. It runs as a transaction: offline a plain
 * write would show as done, wait in the SDK's queue, and be stored after the user was told that it had failed.
 */
export async function writeNow<Result>(
  write: (transaction: Transaction) => Result | Promise<Result>,
  { isNoted = true, isRepeatable = false, timeoutMs = TIMEOUT_MS }: WriteOptions = {},
): Promise<Result> {
  const endsAt = Date.now() + timeoutMs;
  const isOver = () => Date.now() >= endsAt;
  const attemptOnce = async (transaction: Transaction) => {
    const result = await write(transaction);
    // The caller was told of a failure while `write` was still reading.
    if (isOver()) throw new Error('deadline-exceeded');
    return result;
  };
  for (let attempt = 1; ; attempt++) {
    const storing = runTransaction(db, attemptOnce, { maxAttempts: 1 });
    try {
      return await withDeadline(storing, endsAt - Date.now(), 'deadline-exceeded');
    } catch (error) {
      // After a lost answer the writes may have been stored, and an `increment` would count twice.
      const mayRepeat = isCollision(error) || (isRepeatable && isUnanswered(error));
      if (!mayRepeat || attempt === MOST_ATTEMPTS || isOver()) throw error;
    } finally {
      if (isNoted) noteWrite();
    }
    await new Promise((resolve) => setTimeout(resolve, Math.random() * LONGEST_PAUSE_MS * attempt));
  }
}
