/*
 * Switches the user's like on a comment or a reply and notifies the author of a new like. Both
 * kinds go through `toggleLike`, which changes the like's own record and the counter in one
 * transaction, so the two cannot drift apart. The notification follows once that has succeeded,
 * and its failure is only logged.
 */
import { serverTimestamp } from 'firebase/firestore';
import { uiText } from '@/i18n/uiText';
import { logFailure } from '@/platform/errorCode';
import { COLLECTIONS } from '@/records/collections';
import type { PostCommentFields } from '@/records/comments';
import { countOf } from '@/records/fields';
import { createCommentLikeActivity, createReplyLikeActivity } from '../activity/createActivity';
import { readRecord } from '../data/readRecord';
import { recordAt } from '../data/records';
import { toggle } from '../data/toggle';
import { markReference } from '../posts/postMarks';
import { contentOwnerId } from '../safety/safetyFilter';
import { requireSignedIn } from '../session';
import { commentReference, referencedId } from './commentReference';

/**
 * `field` is the name under which a like's record refers to what was liked.
 */
const KINDS = {
  comment: { records: COLLECTIONS.postComments, marks: COLLECTIONS.commentLikes, field: 'commentRef' },
  reply: { records: COLLECTIONS.commentReplies, marks: COLLECTIONS.replyLikes, field: 'replyRef' },
} as const;

/** Resolves with whether the comment is liked now. Its author is notified of a like, not of an unlike. */
export async function toggleCommentLike(commentId: string, wanted?: boolean): Promise<boolean> {
  const { liked, isNew, record } = await toggleLike('comment', commentId, wanted);
  // The like is already stored here, so a failed notification must not make the call reject.
  if (isNew) {
    const occasion = { recipientId: contentOwnerId(record), postId: referencedId(record.postRef), commentId };
    await createCommentLikeActivity(occasion).catch((error) => logFailure('COMMENT LIKE NOTIFICATION', error));
  }
  return liked;
}

/** The same for a reply. */
export async function toggleReplyLike(replyId: string, wanted?: boolean): Promise<boolean> {
  const { liked, isNew, record } = await toggleLike('reply', replyId, wanted);
  if (isNew) await notifyOfReplyLike(replyId, record).catch((error) => logFailure('REPLY LIKE NOTIFICATION', error));
  return liked;
}

async function notifyOfReplyLike(replyId: string, reply: PostCommentFields): Promise<void> {
  const commentId = referencedId(reply.commentRef);
  // A reply refers only to its comment, so the post's id has to be read from there. If that read
  // fails, `postId` is undefined and the notification is attempted without it.
  const postId = await readRecord(COLLECTIONS.postComments, commentId).then(
    (comment) => referencedId(comment?.postRef),
    (error) => void logFailure('READING COMMENT FOR REPLY LIKE', error),
  );
  await createReplyLikeActivity({ recipientId: contentOwnerId(reply), postId, commentId, replyId });
}

async function toggleLike(kind: keyof typeof KINDS, id: string, wanted?: boolean) {
  const uid = requireSignedIn();
  const { records, marks, field } = KINDS[kind];
  const reference = commentReference(records, id);
  const mark = markReference(marks, id, uid);
  // Both are set inside the transaction and read after it. `hasChanged` is not reset when the
  // callback runs again: if an earlier run made the change and a later one finds nothing left to
  // do, the like still counts as new.
  let record: PostCommentFields = {};
  let hasChanged = false;
  const liked = await toggle(async (transaction) => {
    // Firestore wants all reads of a transaction before its first write.
    const [marked, found] = await Promise.all([transaction.get(mark), transaction.get(reference)]);
    const comment = found.data();
    if (!comment) throw new Error(uiText('El comentario no existe'));
    record = comment;
    const change = (isLiked: boolean) => {
      hasChanged = true;
      const userRef = recordAt(COLLECTIONS.users, uid);
      if (isLiked) transaction.set(mark, { [field]: reference, userRef, createdAt: serverTimestamp() });
      else transaction.delete(mark);
      // Computed from the count read in this transaction. An unlike at 0 stays at 0 instead of
      // going to -1.
      const likes = Math.max(0, countOf(comment.likes) + (isLiked ? 1 : -1));
      transaction.update(reference, { likes, updatedAt: serverTimestamp() });
    };
    // Nothing is written yet: `toggle` gets the current state and the means to change it.
    return { isOn: marked.exists(), change };
  }, wanted);
  // A like that was already there leaves `hasChanged` false, so asking for it again notifies
  // nobody.
  return { liked, isNew: liked && hasChanged, record };
}
