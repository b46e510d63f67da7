import { doc, type Transaction } from 'firebase/firestore';
import type { WrittenIn } from '@/records/kinds';
import { readOnServer } from './readOnServer';
import { recordsIn, type TopLevel } from './records';
import { unlessDone } from './unlessDone';
import { writeNow } from './writeNow';

/** Adds a record, together with whatever `also` writes, and resolves with its id. Offline it fails. */
export async function storeNewRecord<Name extends TopLevel>(
  collection: Name,
  fields: WrittenIn<Name>,
  also?: (transaction: Transaction) => void,
): Promise<string> {
  const record = doc(recordsIn(collection));
  const storing = writeNow((transaction) => {
    transaction.set(record, fields);
    also?.(transaction);
  });
  await unlessDone(storing, async () => (await readOnServer(record)) !== undefined);
  return record.id;
}
