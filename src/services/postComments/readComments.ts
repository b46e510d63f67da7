import { limit, type QueryConstraint } from 'firebase/firestore';
import { COLLECTIONS } from '@/records/collections';
import type { PostCommentRecord } from '@/records/comments';
import { countOf } from '@/records/fields';
import { millisOf } from '@/records/storedTime';
import { moderatedQuery } from '../data/moderatedAccess';
import { readRecords } from '../data/readRecord';
import { orderBy, recordsIn, where } from '../data/records';
import { readPeople } from '../people/people';
import type { Person } from '../people/userRecord';
import { type CommentMarks, postsWithMark } from '../posts/postMarks';
import { postReference } from '../posts/postReference';
import { contentOwnerId } from '../safety/safetyFilter';
import { commentReference } from './commentReference';

/** A stored comment or reply with its author and the user's like. */
export type ListedComment = PostCommentRecord & { author: Person | null; liked: boolean; likes: number };

const MOST_LISTED = 50;

/** The approved comments of a post, the newest first. */
export async function getPostComments(postId: string, max = MOST_LISTED): Promise<ListedComment[]> {
  return complete(await readRecords(newestComments(postId, max)), 'commentLikes');
}

/** The records that `getPostComments` lists. */
export function newestComments(postId: string, max = MOST_LISTED) {
  return commentsOf(postId, orderBy('createdAt', 'desc'), limit(max));
}

/**
 * Unlike the post's own counter, it leaves out the comments that await review. Part of the comment service's interface;
 * no screen needs it yet.
 */
export async function getCommentsCount(postId: string): Promise<number> {
  return (await readRecords(commentsOf(postId))).length;
}

/** The approved replies under a comment, the oldest first. */
export async function getCommentReplies(commentId: string, max = MOST_LISTED): Promise<ListedComment[]> {
  const found = await readRecords(repliesUnder(commentId, max));
  const replies = found.filter(({ deleted }) => deleted !== true);
  replies.sort((a, b) => millisOf(a.createdAt) - millisOf(b.createdAt));
  return complete(replies, 'replyLikes');
}

/** The records that `getCommentReplies` lists, and deleted ones. */
export function repliesUnder(commentId: string, max = MOST_LISTED) {
  const inThread = where('commentRef', '==', commentReference(COLLECTIONS.postComments, commentId));
  return moderatedQuery(recordsIn(COLLECTIONS.commentReplies), inThread, limit(max));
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
