import { doc, type Transaction } from 'firebase/firestore';
import type { FieldsIn } from '@/records/kinds';
import { withDeadline } from './deadline';
import { recordsIn, type TopLevel } from './records';
import { isMissingOnServer } from './watch';
import { writeNow } from './writeNow';

const CHECK_TIMEOUT_MS = 5000;

/** Adds a record, together with whatever `also` writes, and resolves with its id. Offline it fails. */
export async function storeNewRecord<Name extends TopLevel>(
  collection: Name,
  fields: FieldsIn<Name>,
  also?: (transaction: Transaction) => void,
): Promise<string> {
  const record = doc(recordsIn(collection));
  try {
    await writeNow((transaction) => {
      transaction.set(record, fields);
      also?.(transaction);
    });
  } catch (error) {
    // Only the answer may have been lost. Told of a failure, the user would try again and store a second record.
    const isMissing = withDeadline(isMissingOnServer(record), CHECK_TIMEOUT_MS, 'deadline-exceeded');
    if (await isMissing.catch(() => true)) throw error;
  }
  return record.id;
}
