import {
  collection,
  doc,
  limit,
  orderBy,
  type QueryConstraint,
  type QueryDocumentSnapshot,
  query,
  startAfter,
  where,
} from 'firebase/firestore';
import { COLLECTIONS } from '@/records/collections';
import { isRecordId } from '@/records/recordId';
import type { StoredRecord } from '@/records/storedRecord';
import { auth, db } from '@/shell/backend/firebase';
import { inParts } from '../data/inParts';
import { moderatedQuery } from '../data/moderatedAccess';
import { readDocuments, recordOf } from '../data/readRecord';

const AUTHORS_PER_QUERY = 15;
const QUERIES_AT_ONCE = 3;
const MOST_PAGES = 10;
const TIMEOUT_MS = 24_000;
export const FEED_TIMED_OUT = 'Community request timed out';

interface Search {
  /** The limit for each group of authors, and the page size. */
  count: number;
  constraints?: readonly QueryConstraint[];
  accept: (record: StoredRecord) => boolean;
}

/**
 * The newest accepted records of many authors, sorted only within each group of authors. Of others it asks only for
 * approved records, because hosted rules refuse a query that could return anything else. The user is a group apart.
 */
export async function authorRecords(
  name: string,
  authors: readonly string[],
  { count, constraints = [], accept }: Search,
): Promise<StoredRecord[]> {
  const deadline = Date.now() + TIMEOUT_MS;
  const me = auth.currentUser?.uid ?? '';
  const others = [...new Set(authors)].filter((uid) => isRecordId(uid) && uid !== me);
  const groups = [...(authors.includes(me) ? [[me]] : []), ...inParts(others, AUTHORS_PER_QUERY)];
  const found: StoredRecord[][] = [];

  const readGroup = async (group: readonly string[]): Promise<StoredRecord[]> => {
    const people = group.map((uid) => doc(db, COLLECTIONS.users, uid));
    const newest = [where('userRef', 'in', people), ...constraints, orderBy('createdAt', 'desc'), limit(count)];
    const source = group.includes(me) ? collection(db, name) : moderatedQuery(collection(db, name));
    const accepted: StoredRecord[] = [];
    let last: QueryDocumentSnapshot | undefined;
    for (let page = 0; page < MOST_PAGES && accepted.length < count; page += 1) {
      if (Date.now() > deadline) throw new Error(FEED_TIMED_OUT);
      const docs = await readDocuments(query(source, ...newest, ...(last ? [startAfter(last)] : [])));
      accepted.push(...docs.map(recordOf).filter(accept));
      if (docs.length < count) break;
      last = docs.at(-1);
    }
    return accepted.slice(0, count);
  };

  const waiting = groups.entries();
  const readWaiting = async () => {
    for (const [index, group] of waiting) found[index] = await readGroup(group);
  };
  await Promise.all(Array.from({ length: QUERIES_AT_ONCE }, readWaiting));
  return found.flat();
}
