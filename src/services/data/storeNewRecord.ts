import { collection, doc, runTransaction, type Transaction } from 'firebase/firestore';
import { db } from '@/shell/backend/firebase';
import { withDeadline } from './deadline';

const TIMEOUT_MS = 20_000;

/**
 * Adds a record, together with whatever `also` writes, and resolves with its id. It runs as a transaction, which fails
 * offline: a plain write would wait in the SDK's queue and be stored beside the user's second attempt.
 */
export async function storeNewRecord(
  collectionName: string,
  fields: object,
  also?: (transaction: Transaction) => void,
): Promise<string> {
  const record = doc(collection(db, collectionName));
  const storing = runTransaction(db, async (transaction) => {
    transaction.set(record, fields);
    also?.(transaction);
  });
  await withDeadline(storing, TIMEOUT_MS, 'deadline-exceeded');
  return record.id;
}
