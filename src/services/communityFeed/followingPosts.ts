/*
 * Reads post records for feeds and turns them into the form that post cards take. Both readers
 * load records together with the set of posts put away, drop what must not be shown, pass the rest
 * through `filterAudience` and end in `completeFeedPosts`. The following feed needs a signed-in
 * user and otherwise comes back empty.
 */
import { limit } from 'firebase/firestore';
import { COLLECTIONS } from '@/records/collections';
import type { PostRecord } from '@/records/post';
import { uidsOf } from '@/records/uids';
import { auth } from '@/shell/backend/firebase';
import { isAvailable, isMeantFor } from '../content/contentState';
import { moderatedQuery } from '../data/moderatedAccess';
import { readRecord, readRecords } from '../data/readRecord';
import { orderBy, recordAt, recordsIn, where } from '../data/records';
import type { Post } from '../posts/post';
import { postsPutAway } from '../posts/postMarks';
import { completePosts } from '../posts/readPosts';
import { filterAudience } from '../safety/audience';
import { authorRecords } from './authorRecords';

export const FEED_COUNT = 60;
const MOST_ITEMS = 100;

/** `savedPost` is what post cards read. */
export type FeedPost = Post & { savedPost: boolean };

export function feedSize(count: number): number {
  // Fractions are cut and the result stays within 1 to 100: 0 gives 1, 2.7 gives 2 and 250 gives
  // 100. NaN and infinity give 60.
  return Number.isFinite(count) ? Math.min(MOST_ITEMS, Math.max(1, Math.floor(count))) : FEED_COUNT;
}

export async function followedBy(uid: string): Promise<string[]> {
  return uidsOf((await readRecord(COLLECTIONS.users, uid))?.following);
}

/** The newest posts of the user, reviewed or not, and of the people they follow. */
export async function getFollowingPosts(count = FEED_COUNT, followed?: readonly string[]): Promise<FeedPost[]> {
  const uid = auth.currentUser?.uid;
  if (!uid) return [];
  const people = followed ?? (await followedBy(uid));
  const size = feedSize(count);
  // Started here without waiting, so that it loads alongside the posts; `keep` awaits the same
  // promise for each page.
  const putAway = postsPutAway();
  const keep = async (page: PostRecord[]) => {
    const gone = await putAway;
    return page.filter(
      (post) => post.status === 'active' && isAvailable(post) && isMeantFor(uid, post) && !gone.has(post.id),
    );
  };
  const search = { count: size, constraints: [where('deleted', '==', false)], keep };
  // `putAway` is awaited here too, so its failure is handled even if `keep` never runs.
  const [posts] = await Promise.all([authorRecords(COLLECTIONS.posts, [uid, ...people], search), putAway]);
  // Cutting after the filter keeps posts that the audience check drops from using up places.
  return completeFeedPosts((await filterAudience(posts)).slice(0, size));
}

/** The newest reviewed posts of one person. */
export async function getAuthorPosts(author: string, count: number): Promise<FeedPost[]> {
  const byAuthor = [
    where('userRef', '==', recordAt(COLLECTIONS.users, author)),
    orderBy('createdAt', 'desc'),
    limit(count),
  ];
  const [records, putAway] = await Promise.all([
    readRecords(moderatedQuery(recordsIn(COLLECTIONS.posts), ...byAuthor)),
    postsPutAway(),
  ]);
  const posts = records.filter((post) => isAvailable(post) && !putAway.has(post.id));
  return completeFeedPosts(await filterAudience(posts));
}

async function completeFeedPosts(records: readonly PostRecord[]): Promise<FeedPost[]> {
  return (await completePosts(records)).map((post) => ({ ...post, savedPost: post.savedByMe }));
}
