import {
  endAt,
  limit,
  type Query,
  type QueryConstraint,
  type QueryDocumentSnapshot,
  query,
  startAfter,
  Timestamp,
} from 'firebase/firestore';
import { COLLECTIONS } from '@/records/collections';
import type { ContentCollection, ContentFields, ContentRecord } from '@/records/content';
import { isRecordId } from '@/records/recordId';
import { millisOf, newestFirst } from '@/records/storedTime';
import { auth } from '@/shell/backend/firebase';
import { inParts } from '../data/inParts';
import { moderatedQuery } from '../data/moderatedAccess';
import { readDocuments, recordOf } from '../data/readRecord';
import { orderBy, recordAt, recordsIn, where } from '../data/records';

const AUTHORS_PER_QUERY = 15;
const QUERIES_AT_ONCE = 3;
const MOST_PAGES = 10;
/** A group's first page is this much longer than its even share, so that most groups need no second one. */
const SPARE = 4;
const TIMEOUT_MS = 24_000;
export const FEED_TIMED_OUT = 'Community request timed out';

interface Search {
  count: number;
  constraints?: readonly QueryConstraint[];
  /** The records of a page that count. */
  keep: (page: ContentRecord[]) => ContentRecord[] | Promise<ContentRecord[]>;
}

/** Some authors who share a query, and how far it has been read. */
interface Group {
  source: Query<ContentFields>;
  accepted: ContentRecord[];
  /** Where the next page begins. Missing when there is none. */
  last?: QueryDocumentSnapshot<ContentFields>;
}

/**
 * At least the newest `count` accepted records of many authors, the newest first. Each group of authors is asked for
 * its share, and for more only while that could be among them.
 */
export async function authorRecords(
  name: ContentCollection,
  authors: readonly string[],
  { count, constraints = [], keep }: Search,
): Promise<ContentRecord[]> {
  const deadline = Date.now() + TIMEOUT_MS;
  const groups = authorQueries(name, authors).map(
    (source): Group => ({ source: query(source, ...constraints, orderBy('createdAt', 'desc')), accepted: [] }),
  );
  const found = () => newestFirst(groups.flatMap(({ accepted }) => accepted));

  const readPage = async (group: Group, size: number, ...range: QueryConstraint[]) => {
    if (Date.now() > deadline) throw new Error(FEED_TIMED_OUT);
    const docs = await readDocuments(query(group.source, ...range, limit(size)));
    group.accepted.push(...(await keep(docs.map(recordOf))));
    group.last = docs[size - 1];
  };
  const readOn = async (group: Group) => {
    for (let page = 1; page < MOST_PAGES && group.last; page += 1) {
      const oldestWanted = millisOf(found()[count - 1]?.createdAt);
      if (oldestWanted && millisOf(group.last.data().createdAt) <= oldestWanted) return;
      const end = oldestWanted ? [endAt(Timestamp.fromMillis(oldestWanted))] : [];
      await readPage(group, count, startAfter(group.last), ...end);
    }
  };

  const share = Math.min(count, Math.ceil((count * AUTHORS_PER_QUERY) / authors.length) + SPARE);
  await fewAtOnce(groups, (group) => readPage(group, share));
  await fewAtOnce(groups, readOn);
  return found();
}

async function fewAtOnce(groups: readonly Group[], read: (group: Group) => Promise<void>): Promise<void> {
  const waiting = groups.values();
  const readWaiting = async () => {
    for (const group of waiting) await read(group);
  };
  await Promise.all(Array.from({ length: QUERIES_AT_ONCE }, readWaiting));
}

/**
 * Of others it asks only for approved records, because hosted rules refuse a query that could return anything else.
 * So the user has a query of their own.
 */
function authorQueries(name: ContentCollection, authors: readonly string[]): Query<ContentFields>[] {
  const me = auth.currentUser?.uid ?? '';
  const others = [...new Set(authors)].filter((uid) => isRecordId(uid) && uid !== me);
  const records = recordsIn(name);
  const by = (uids: readonly string[]) =>
    where(
      'userRef',
      'in',
      uids.map((uid) => recordAt(COLLECTIONS.users, uid)),
    );
  return [
    ...(authors.includes(me) ? [query(records, by([me]))] : []),
    ...inParts(others, AUTHORS_PER_QUERY).map((uids) => moderatedQuery(records, by(uids))),
  ];
}
