import { runTransaction, type Transaction } from 'firebase/firestore';
import { errorCode } from '@/platform/errorCode';
import { db } from '@/shell/backend/firebase';

const MOST_ATTEMPTS = 5;
const LONGEST_PAUSE_MS = 500;
/** Others were writing the same record, and nothing was stored. */
const REFUSED = ['aborted', 'failed-precondition', 'already-exists'];
/** The writes may have been stored, and only the answer was lost. */
const UNANSWERED = ['unavailable', 'unknown', 'internal', 'deadline-exceeded', 'cancelled'];

interface Stored {
  isOn: boolean;
  /** Writes the other state. */
  change: (isOn: boolean) => void;
}

/**
 * Turns a like, a save or a pin on or off, and resolves with the new state. The SDK's own retries would undo a write
 * whose answer was lost: here an attempt after that keeps the state that the first one decided on.
 */
export async function toggle(read: (transaction: Transaction) => Promise<Stored>): Promise<boolean> {
  let wanted: boolean | undefined;
  const attempt = async (transaction: Transaction) => {
    const { isOn, change } = await read(transaction);
    wanted ??= !isOn;
    if (isOn !== wanted) change(wanted);
    return wanted;
  };
  for (let attempts = 1; ; attempts++) {
    try {
      return await runTransaction(db, attempt, { maxAttempts: 1 });
    } catch (error) {
      const code = errorCode(error);
      const isRefused = REFUSED.includes(code);
      if (attempts === MOST_ATTEMPTS || !(isRefused || UNANSWERED.includes(code))) throw error;
      if (isRefused) wanted = undefined;
    }
    await new Promise((resolve) => setTimeout(resolve, Math.random() * LONGEST_PAUSE_MS * attempts));
  }
}
