import type { QueryDocumentSnapshot } from 'firebase/firestore';
import { logFailure } from '@/platform/errorCode';
import { COLLECTIONS } from '@/records/collections';
import { fieldsOf } from '@/records/fields';
import { isShortContent } from '@/services/content/contentKinds';
import { isAvailable, isMeantFor } from '@/services/content/contentState';
import { moderatedQuery } from '@/services/data/moderatedAccess';
import { readRecord, readRecordPage } from '@/services/data/readRecord';
import { orderBy, recordsIn } from '@/services/data/records';
import type { Page } from '@/services/data/usePagedLoad';
import { getPeerTubeShortItem, getPeerTubeShortPage, isPeerTube } from '@/services/external/peerTubeShorts';
import { contentOwnerId } from '@/services/safety/safetyFilter';
import { auth } from '@/shell/backend/firebase';
import type { ShortFeedItem } from '../shortItem';

const PAGE_SIZE = 25;
/** Shorts lie among the videos, so a page may hold none. */
const MOST_PAGES_PER_LOAD = 4;

/** Where each source goes on: undefined at its start, null after its end. */
export interface ShortsCursor {
  own?: QueryDocumentSnapshot | null;
  peerTube?: string | null;
}

/** The short that the address names. Undefined when it is gone, or not for this user. */
export async function readRequestedShort(id: string): Promise<ShortFeedItem | undefined> {
  if (isPeerTube({ id })) return getPeerTubeShortItem(id);
  const record = await readRecord(COLLECTIONS.videos, id);
  if (!record || !isShortContent(record)) return undefined;
  const uid = auth.currentUser?.uid;
  const isPublished = fieldsOf(record.moderation).status === 'approved' && isAvailable(record);
  return contentOwnerId(record) === uid || (isPublished && isMeantFor(uid, record)) ? record : undefined;
}

/** The next shorts of both sources. One that fails keeps its cursor, and the other's shorts are still delivered. */
export async function readShorts(
  cursor: ShortsCursor = {},
): Promise<Page<ShortFeedItem, ShortsCursor, { isIncomplete: boolean }>> {
  const failures: unknown[] = [];
  const orKeep = <Next>(next: Next) => {
    return (error: unknown) => {
      failures.push(error);
      return { items: [], next };
    };
  };
  const [own, peerTube] = await Promise.all([
    readOwnShorts(cursor.own).catch(orKeep(cursor.own)),
    readPeerTubeShorts(cursor.peerTube).catch(orKeep(cursor.peerTube)),
  ]);
  const items = [...own.items, ...peerTube.items];
  const isIncomplete = failures.length > 0;
  // Pages without a short count too: failing here would have them read again at every retry.
  const hasAdvanced = own.next !== cursor.own || peerTube.next !== cursor.peerTube;
  if (isIncomplete && !hasAdvanced) throw failures[0];
  if (isIncomplete) logFailure('SHORTS', failures[0]);
  const hasEnded = own.next === null && peerTube.next === null;
  return { items, next: hasEnded ? null : { own: own.next, peerTube: peerTube.next }, about: { isIncomplete } };
}

async function readOwnShorts(after: ShortsCursor['own']) {
  const newest = moderatedQuery(recordsIn(COLLECTIONS.videos), orderBy('createdAt', 'desc'));
  let next = after;
  for (let pages = 0; pages < MOST_PAGES_PER_LOAD && next !== null; pages++) {
    const page = await readRecordPage(newest, PAGE_SIZE, next);
    next = page.next ?? null;
    const items = page.items.filter((record) => isShortContent(record) && isAvailable(record));
    if (items.length > 0) return { items, next };
  }
  return { items: [], next };
}

async function readPeerTubeShorts(after: ShortsCursor['peerTube']) {
  if (after === null) return { items: [], next: null };
  const { items, hasMore, nextCursor } = await getPeerTubeShortPage(after ?? null);
  return { items, next: (hasMore && nextCursor) || null };
}
