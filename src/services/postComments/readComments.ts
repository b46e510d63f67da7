import { limit, type Query, type QueryConstraint, query } from 'firebase/firestore';
import { COLLECTIONS } from '@/records/collections';
import type { PostCommentFields, PostCommentRecord } from '@/records/comments';
import { countOf } from '@/records/fields';
import { millisOf } from '@/records/storedTime';
import { moderatedQuery } from '../data/moderatedAccess';
import { readRecordPage, readRecords } from '../data/readRecord';
import { orderBy, recordsIn, where } from '../data/records';
import type { Page } from '../data/usePagedLoad';
import { readPeople } from '../people/people';
import type { Person } from '../people/userRecord';
import { type CommentMarks, postsWithMark } from '../posts/postMarks';
import { postReference } from '../posts/postReference';
import { contentOwnerId, filterSafetyContent } from '../safety/safetyFilter';
import { commentReference } from './commentReference';

/** A stored comment or reply with its author and the user's like. */
export type ListedComment = PostCommentRecord & { author: Person | null; liked: boolean; likes: number };

/** Its `about` holds the first records that were read, which a live query can be compared with. */
type CommentPage = Page<ListedComment, never, readonly PostCommentRecord[]>;

const MOST_LISTED = 50;
const MOST_READ = 500;

/** The approved comments of a post, the newest first. */
export async function getPostComments(postId: string, max = MOST_LISTED): Promise<CommentPage> {
  const { first, shown } = await readOn(newestFirst(postId), max);
  return { items: await complete(shown, 'commentLikes'), about: first };
}

/** The first records that `getPostComments` reads. */
export function newestComments(postId: string, max = MOST_LISTED) {
  return query(newestFirst(postId), limit(max));
}

/**
 * Unlike the post's own counter, it leaves out the comments that await review. Part of the comment service's interface;
 * no screen needs it yet.
 */
export async function getCommentsCount(postId: string): Promise<number> {
  return (await readRecords(commentsOf(postId))).length;
}

/** The approved replies under a comment, the oldest first. */
export async function getCommentReplies(commentId: string, max = MOST_LISTED): Promise<CommentPage> {
  const { first, shown } = await readOn(thread(commentId), max);
  shown.sort((a, b) => millisOf(a.createdAt) - millisOf(b.createdAt));
  return { items: await complete(shown, 'replyLikes'), about: first };
}

/** The first records that `getCommentReplies` reads. */
export function repliesUnder(commentId: string, max = MOST_LISTED) {
  return query(thread(commentId), limit(max));
}

/**
 * Reads until `max` records may be shown. The first ones may all come from one person: whoever has blocked them would
 * otherwise never see what the others wrote.
 */
async function readOn(source: Query<PostCommentFields>, max: number) {
  let page = await readRecordPage(source, max);
  const first = page.items;
  const read = [...first];
  const shown = () => filterSafetyContent(read).filter(({ deleted }) => deleted !== true);
  while (page.next && read.length < MOST_READ && shown().length < max) {
    page = await readRecordPage(source, max, page.next);
    read.push(...page.items);
  }
  return { first, shown: shown().slice(0, max) };
}

function newestFirst(postId: string) {
  return commentsOf(postId, orderBy('createdAt', 'desc'));
}

function thread(commentId: string) {
  const inThread = where('commentRef', '==', commentReference(COLLECTIONS.postComments, commentId));
  return moderatedQuery(recordsIn(COLLECTIONS.commentReplies), inThread);
}

function commentsOf(postId: string, ...constraints: QueryConstraint[]) {
  const ofPost = [where('postRef', '==', postReference(postId)), where('deleted', '==', false)];
  return moderatedQuery(recordsIn(COLLECTIONS.postComments), ...ofPost, ...constraints);
}

async function complete(records: readonly PostCommentRecord[], marks: CommentMarks): Promise<ListedComment[]> {
  const ids = records.map(({ id }) => id);
  const [liked, authors] = await Promise.all([postsWithMark(marks, ids), readPeople(records.map(contentOwnerId))]);
  return records.map((record, index) => ({
    ...record,
    author: authors[index] ?? null,
    liked: liked.has(record.id),
    likes: countOf(record.likes),
  }));
}
