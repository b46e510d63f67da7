import { addDoc, collection, serverTimestamp } from 'firebase/firestore';
import { errorCode } from '@/platform/errorCode';
import { auth, db } from '@/shell/backend/firebase';

/** Comments, replies and mentions are missing: the backend tells of them once they are reviewed. */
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

/** Tells somebody what another person did. Nobody is told of their own doing. */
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
    await addDoc(collection(db, 'notifications'), {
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

function tellerOf(type: ActivityType) {
  return (occasion: Occasion) => createActivity({ ...occasion, type, senderId: auth.currentUser?.uid ?? '' });
}

export const createLikeActivity = tellerOf('like');
export const createFollowActivity = tellerOf('follow');
export const createCommentLikeActivity = tellerOf('comment_like');
export const createReplyLikeActivity = tellerOf('reply_like');
