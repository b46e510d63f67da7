import { collection, DocumentReference, doc, orderBy, query, where } from 'firebase/firestore';
import { logFailure } from '@/platform/errorCode';
import { COLLECTIONS } from '@/records/collections';
import type { StoredRecord } from '@/records/storedRecord';
import { authorContentQuery, moderatedQuery } from '@/services/data/moderatedAccess';
import { readRecord, readRecords } from '@/services/data/readRecord';
import { getUserPosts } from '@/services/posts/readPosts';
import { filterAudience } from '@/services/safety/audience';
import { db } from '@/shell/backend/firebase';
import type { ProfileItem } from '../profileSections';

const MOST_POSTS = 50;
const NEWEST_FIRST = orderBy('createdAt', 'desc');

/** Those for followers are among them. */
export function readOwnVideos(uid: string): Promise<ProfileItem[]> {
  return readRecords(authorContentQuery(collection(db, COLLECTIONS.videos), uid, NEWEST_FIRST));
}

/** Those for followers are among them. */
export async function readOwnPosts(uid: string): Promise<ProfileItem[]> {
  return (await getUserPosts(uid, MOST_POSTS)).map((post) => ({ ...post, sourceCollection: COLLECTIONS.posts }));
}

export async function readLikedVideos(uid: string): Promise<ProfileItem[]> {
  const liked = where('likedBy', 'array-contains', doc(db, COLLECTIONS.users, uid));
  return filterAudience(await readRecords(moderatedQuery(collection(db, COLLECTIONS.videos), liked, NEWEST_FIRST)));
}

export async function readSavedVideos(uid: string): Promise<ProfileItem[]> {
  const list = collection(db, COLLECTIONS.users, uid, 'savedVideos');
  const records = await readRecords(query(list, NEWEST_FIRST)).catch((error: unknown) => {
    logFailure('SAVED ORDER', error);
    return readRecords(list);
  });
  return filterAudience((await Promise.all(records.map(savedItem))).flat());
}

/** No item for a video that is gone, hidden or can't be read. */
async function savedItem({ id, videoId, videoRef }: StoredRecord): Promise<ProfileItem[]> {
  try {
    const video = await (videoRef instanceof DocumentReference
      ? readRecord(videoRef.parent.path, videoRef.id)
      : readRecord(COLLECTIONS.videos, videoId ?? id));
    return video && video.videoHidden !== true ? [{ ...video, title: video.text ?? video.title }] : [];
  } catch (error) {
    logFailure('SAVED VIDEO', error);
    return [];
  }
}
