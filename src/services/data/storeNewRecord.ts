import { collection, doc, type Transaction } from 'firebase/firestore';
import { db } from '@/shell/backend/firebase';
import { writeNow } from './writeNow';

/** Adds a record, together with whatever `also` writes, and resolves with its id. Offline it fails. */
export async function storeNewRecord(
  collectionName: string,
  fields: object,
  also?: (transaction: Transaction) => void,
): Promise<string> {
  const record = doc(collection(db, collectionName));
  await writeNow((transaction) => {
    transaction.set(record, fields);
    also?.(transaction);
  });
  return record.id;
}
