import { collection, getDocs, limit, orderBy, where } from 'firebase/firestore';
import { isRecordId } from '@/records/recordId';
import type { StoredRecord } from '@/records/storedRecord';
import { auth, db } from '@/shell/backend/firebase';
import { isAvailable, isMeantFor } from '../content/contentState';
import { authorContentQuery, moderatedQuery } from '../data/moderatedAccess';
import { readRecord, recordOf } from '../data/readRecord';
import { readPerson } from '../people/people';
import { filterAudience } from '../safety/audience';
import { contentOwnerId } from '../safety/safetyFilter';
import type { Post } from './post';
import { postsWithMark } from './postMarks';

/** Nothing when the post is gone, withdrawn or not meant for the signed-in person. */
export async function getPostById(id: string): Promise<Post | null> {
  const record = await readRecord('posts', id);
  if (!record || !isAvailable(record) || !isMeantFor(auth.currentUser?.uid, record)) return null;
  const [post] = await completePosts(await filterAudience([record]));
  return post ?? null;
}

/** The newest posts of everybody. */
export async function getPosts(count = 20): Promise<Post[]> {
  const isActive = [where('status', '==', 'active'), where('deleted', '==', false)];
  const newest = [orderBy('createdAt', 'desc'), limit(count)];
  const { docs } = await getDocs(moderatedQuery(collection(db, 'posts'), ...isActive, ...newest));
  return completePosts(await filterAudience(docs.map(recordOf)));
}

/** One person's newest posts. One's own are among them while they wait for review. */
export async function getUserPosts(uid: string, count = 20): Promise<Post[]> {
  if (!isRecordId(uid)) return [];
  const newest = [where('deleted', '==', false), orderBy('createdAt', 'desc'), limit(count)];
  const { docs } = await getDocs(authorContentQuery(collection(db, 'posts'), uid, ...newest));
  return completePosts(await filterAudience(docs.map(recordOf)));
}

/** Adds the authors, each read once, and the signed-in person's marks. */
export async function completePosts(records: readonly StoredRecord[]): Promise<Post[]> {
  const ids = records.map(({ id }) => id);
  const uids = [...new Set(records.map(contentOwnerId))];
  const [liked, saved, authors] = await Promise.all([
    postsWithMark('postLikes', ids),
    postsWithMark('postSaves', ids),
    Promise.all(uids.map(readPerson)),
  ]);
  return records.map((record) => ({
    ...record,
    author: authors[uids.indexOf(contentOwnerId(record))] ?? null,
    liked: liked.has(record.id),
    savedByMe: saved.has(record.id),
  }));
}
