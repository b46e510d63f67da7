import { addDoc, serverTimestamp } from 'firebase/firestore';
import { errorCode } from '@/platform/errorCode';
import { COLLECTIONS } from '@/records/collections';
import { auth } from '@/shell/backend/firebase';
import { recordsIn } from '../data/records';

/** Not comments, replies or mentions: the backend notifies of those once they are reviewed. */
type ActivityType = 'like' | 'follow' | 'comment_like' | 'reply_like';

interface Occasion {
  recipientId: string;
  postId?: string;
  commentId?: string;
  replyId?: string;
}

interface Activity extends Occasion {
  senderId: string;
  type: ActivityType;
}

/** Writes a notification. Does nothing when the sender is the recipient. */
export async function createActivity({
  recipientId,
  senderId,
  type,
  postId,
  commentId,
  replyId,
}: Activity): Promise<void> {
  if (!recipientId || !senderId || recipientId === senderId) return;
  try {
    await addDoc(recordsIn(COLLECTIONS.notifications), {
      recipientId,
      senderId,
      type,
      postId: postId ?? null,
      commentId: commentId ?? null,
      replyId: replyId ?? null,
      text: null,
      read: false,
      createdAt: serverTimestamp(),
    });
  } catch (error) {
    console.warn('Error creando actividad:', errorCode(error));
    throw error;
  }
}

function notifierOf(type: ActivityType) {
  return (occasion: Occasion) => createActivity({ ...occasion, type, senderId: auth.currentUser?.uid ?? '' });
}

export const createCommentLikeActivity = notifierOf('comment_like');
export const createReplyLikeActivity = notifierOf('reply_like');

// Part of the activity service's interface. No screen needs them yet: likes and follows write their notice themselves.
export const createLikeActivity = notifierOf('like');
export const createFollowActivity = notifierOf('follow');
