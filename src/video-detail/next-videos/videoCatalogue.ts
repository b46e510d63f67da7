/*
 * Keeps one list of the newest videos in module state, filtered for the audience. A call gets the
 * kept list while it is fresh, and otherwise joins the read under way or starts one. A change of
 * user empties the list and raises `owner`, which keeps a read begun earlier from storing its
 * result.
 */
import { collection, getDocs, limit, orderBy } from 'firebase/firestore';
import type { StoredRecord } from '@/records/storedRecord';
import { moderatedQuery } from '@/services/data/moderatedAccess';
import { recordOf } from '@/services/data/readRecord';
import { filterAudience } from '@/services/safety/audience';
import { onUserChange } from '@/services/session';
import { db } from '@/shell/backend/firebase';

const SIZE = 60;
const LIFETIME = 90_000;

let catalogue: readonly StoredRecord[] = [];
let readAt = 0;
let reading: Promise<readonly StoredRecord[]> | null = null;
let owner = 0;

onUserChange(() => {
  owner += 1;
  catalogue = [];
  reading = null;
});

/** The newest videos of every category, read at most once in ninety seconds for all pages. */
export function fetchVideoCatalog(force = false): Promise<readonly StoredRecord[]> {
  // An empty list is never fresh, so a change of user needn't reset `readAt`.
  const isFresh = catalogue.length > 0 && Date.now() - readAt < LIFETIME;
  if (isFresh && !force) return Promise.resolve(catalogue);
  reading ??= read(owner);
  return reading;
}

async function read(forOwner: number): Promise<readonly StoredRecord[]> {
  try {
    const newest = moderatedQuery(collection(db, 'publicaciones'), orderBy('createdAt', 'desc'), limit(SIZE));
    const videos = await filterAudience((await getDocs(newest)).docs.map(recordOf));
    if (forOwner === owner) {
      catalogue = videos;
      readAt = Date.now();
    }
    return videos;
  } catch (error) {
    // A failed reload falls back on the old list, whatever its age. `readAt` stays unchanged, so
    // the list doesn't pass for newly read.
    if (forOwner === owner && catalogue.length > 0) return catalogue;
    throw error;
  } finally {
    // Without this check, a read begun for the previous user would clear the one now under way.
    if (forOwner === owner) reading = null;
  }
}
