import type { QueryConstraint } from 'firebase/firestore';
import type { ContentCollection, ContentRecord } from '@/records/content';
import { isWithdrawn } from '@/records/withdrawn';
import { moderatedQuery } from '@/services/data/moderatedAccess';
import { readRecords } from '@/services/data/readRecord';
import { recordsIn } from '@/services/data/records';
import { filterAudience } from '@/services/safety/audience';

/** Approved records, without those that were withdrawn or are for the followers of somebody whom the user doesn't follow. */
export async function readVisible(
  collection: ContentCollection,
  ...constraints: QueryConstraint[]
): Promise<ContentRecord[]> {
  const records: ContentRecord[] = await readRecords(moderatedQuery(recordsIn(collection), ...constraints));
  return filterAudience(records.filter((record) => !isWithdrawn(record)));
}
