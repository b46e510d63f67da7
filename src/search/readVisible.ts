import { collection, type QueryConstraint } from 'firebase/firestore';
import type { StoredRecord } from '@/records/storedRecord';
import { isWithdrawn } from '@/records/withdrawn';
import { moderatedQuery } from '@/services/data/moderatedAccess';
import { readRecords } from '@/services/data/readRecord';
import { filterAudience } from '@/services/safety/audience';
import { db } from '@/shell/backend/firebase';

/** Approved records, without those that were withdrawn or are for the followers of somebody whom the user doesn't follow. */
export async function readVisible(path: string, ...constraints: QueryConstraint[]): Promise<StoredRecord[]> {
  const records = await readRecords(moderatedQuery(collection(db, path), ...constraints));
  return filterAudience(records.filter((record) => !isWithdrawn(record)));
}
