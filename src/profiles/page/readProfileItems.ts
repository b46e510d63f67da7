import { DocumentReference } from 'firebase/firestore';
import { logFailure } from '@/platform/errorCode';
import { COLLECTIONS } from '@/records/collections';
import { fieldsOf } from '@/records/fields';
import type { RecordIn } from '@/records/kinds';
import { newestFirst } from '@/records/storedTime';
import { authorContentQuery, moderatedQuery } from '@/services/data/moderatedAccess';
import { readRecord, readRecords } from '@/services/data/readRecord';
import { orderBy, recordAt, recordsIn, where } from '@/services/data/records';
import { getUserPosts } from '@/services/posts/readPosts';
import { filterAudience } from '@/services/safety/audience';
import type { ProfileItem } from '../profileSections';

const MOST_POSTS = 50;
const NEWEST_FIRST = orderBy('createdAt', 'desc');

/** Those for followers are among them. */
export function readOwnVideos(uid: string): Promise<ProfileItem[]> {
  return readRecords(authorContentQuery(recordsIn(COLLECTIONS.videos), uid, NEWEST_FIRST));
}

/** Those for followers are among them. */
export async function readOwnPosts(uid: string): Promise<ProfileItem[]> {
  return (await getUserPosts(uid, MOST_POSTS)).map((post) => ({ ...post, sourceCollection: COLLECTIONS.posts }));
}

export async function readLikedVideos(uid: string): Promise<ProfileItem[]> {
  const liked = where('likedBy', 'array-contains', recordAt(COLLECTIONS.users, uid));
  return filterAudience(await readRecords(moderatedQuery(recordsIn(COLLECTIONS.videos), liked, NEWEST_FIRST)));
}

/**
 * What the user has saved in the menu of a card, the latest first, and then what they have saved on the page of a video
 * or short, which keeps no time.
 */
export async function readSavedVideos(uid: string): Promise<ProfileItem[]> {
  const savedOnPage = where('savedBy', 'array-contains', uid);
  const [records, fromPages] = await Promise.all([
    readRecords(recordsIn(COLLECTIONS.users, uid, 'savedVideos')),
    readRecords(moderatedQuery(recordsIn(COLLECTIONS.videos), savedOnPage)),
  ]);
  const fromMenu = (await Promise.all(newestFirst(records).map(savedItem))).flat();
  const others = fromPages.filter(({ id }) => !fromMenu.some((item) => item.id === id));
  return filterAudience([...fromMenu, ...newestFirst(others.filter(isShown))]);
}

function isShown({ videoHidden }: ProfileItem): boolean {
  return videoHidden !== true;
}

/** No item for a video that is gone, hidden or can't be read. */
async function savedItem({ id, videoId, videoRef }: RecordIn<'users/savedVideos'>): Promise<ProfileItem[]> {
  try {
    const isOlder = videoRef instanceof DocumentReference && videoRef.parent.path === COLLECTIONS.olderVideos;
    const videoCollection = isOlder ? COLLECTIONS.olderVideos : COLLECTIONS.videos;
    const video = await readRecord(videoCollection, fieldsOf(videoRef).id ?? videoId ?? id);
    return video && isShown(video) ? [{ ...video, title: video.text ?? video.title }] : [];
  } catch (error) {
    logFailure('SAVED VIDEO', error);
    return [];
  }
}
