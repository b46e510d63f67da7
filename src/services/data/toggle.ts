import { runTransaction, type Transaction } from 'firebase/firestore';
import { db } from '@/shell/backend/firebase';

interface Stored {
  isOn: boolean;
  /** Writes the other state. */
  change: (isOn: boolean) => void;
}

/**
 * Turns a like, a save or a pin on or off, and resolves with the new state. When the answer to its commit is lost, the
 * SDK runs the transaction again, and would then undo its own write. So only the first run decides on the new state.
 */
export function toggle(read: (transaction: Transaction) => Promise<Stored>): Promise<boolean> {
  let wanted: boolean | undefined;
  return runTransaction(db, async (transaction) => {
    const { isOn, change } = await read(transaction);
    wanted ??= !isOn;
    if (isOn !== wanted) change(wanted);
    return wanted;
  });
}
