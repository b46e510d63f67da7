import { runTransaction, type Transaction } from 'firebase/firestore';
import { db } from '@/shell/backend/firebase';
import { isCollision, isUnanswered, noteWrite } from './writeNow';

const MOST_ATTEMPTS = 5;
const LONGEST_PAUSE_MS = 500;

interface Stored {
  isOn: boolean;
  /** Writes the other state. */
  change: (isOn: boolean) => void;
}

/**
 * Turns a like, a save or a pin on or off, and resolves with the new state. Screens pass what their button offered as
 * `asked`. Without it the stored state is reversed. The SDK's own retries would then undo a write whose answer was lost:
 * here every attempt after that keeps the state that was decided on.
 */
export async function toggle(read: (transaction: Transaction) => Promise<Stored>, asked?: boolean): Promise<boolean> {
  let wanted = asked;
  let mayBeStored = false;
  const attempt = async (transaction: Transaction) => {
    const { isOn, change } = await read(transaction);
    wanted ??= !isOn;
    if (isOn !== wanted) change(wanted);
    return wanted;
  };
  for (let attempts = 1; ; attempts++) {
    try {
      return await runTransaction(db, attempt, { maxAttempts: 1 }).finally(noteWrite);
    } catch (error) {
      if (attempts === MOST_ATTEMPTS || !(isUnanswered(error) || isCollision(error))) throw error;
      mayBeStored ||= isUnanswered(error);
      if (!mayBeStored) wanted = asked;
    }
    await new Promise((resolve) => setTimeout(resolve, Math.random() * LONGEST_PAUSE_MS * attempts));
  }
}
