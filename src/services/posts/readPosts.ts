import { limit } from 'firebase/firestore';
import { COLLECTIONS } from '@/records/collections';
import type { PostRecord } from '@/records/post';
import { isRecordId } from '@/records/recordId';
import { auth } from '@/shell/backend/firebase';
import { isMeantFor, isOpenTo } from '../content/contentState';
import { authorContentQuery, moderatedQuery } from '../data/moderatedAccess';
import { readRecord, readRecords } from '../data/readRecord';
import { orderBy, recordsIn, where } from '../data/records';
import { readPeople } from '../people/people';
import { filterAudience } from '../safety/audience';
import { contentOwnerId } from '../safety/safetyFilter';
import type { Post } from './post';
import { postsWithMark } from './postMarks';

/** Null when the post is missing, withdrawn or not visible to the user. */
export async function getPostById(id: string): Promise<Post | null> {
  const record = await readRecord(COLLECTIONS.posts, id);
  const uid = auth.currentUser?.uid;
  if (!record || !isOpenTo(uid, record) || !isMeantFor(uid, record)) return null;
  const [post] = await completePosts(await filterAudience([record]));
  return post ?? null;
}

/** The newest posts of everybody. Part of the post service's interface; no screen needs it yet. */
export async function getPosts(count = 20): Promise<Post[]> {
  const isActive = [where('status', '==', 'active'), where('deleted', '==', false)];
  const newest = [orderBy('createdAt', 'desc'), limit(count)];
  const posts = await readRecords(moderatedQuery(recordsIn(COLLECTIONS.posts), ...isActive, ...newest));
  return completePosts(await filterAudience(posts));
}

/**
 * One author's newest posts. The user's own include those that await review. Followers-only posts are included too:
 * the caller shows and hides them as the follow changes.
 */
export async function getUserPosts(uid: string, count = 20): Promise<Post[]> {
  if (!isRecordId(uid)) return [];
  const newest = [where('deleted', '==', false), orderBy('createdAt', 'desc'), limit(count)];
  const posts = await readRecords(authorContentQuery(recordsIn(COLLECTIONS.posts), uid, ...newest));
  return completePosts(posts);
}

/** Adds the authors, each read once, and the signed-in person's marks. */
export async function completePosts(records: readonly PostRecord[]): Promise<Post[]> {
  const ids = records.map(({ id }) => id);
  const [liked, saved, authors] = await Promise.all([
    postsWithMark('postLikes', ids),
    postsWithMark('postSaves', ids),
    readPeople(records.map(contentOwnerId)),
  ]);
  return records.map((record, index) => ({
    ...record,
    author: authors[index] ?? null,
    liked: liked.has(record.id),
    savedByMe: saved.has(record.id),
  }));
}
