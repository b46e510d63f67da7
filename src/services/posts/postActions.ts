import { doc, increment, serverTimestamp } from 'firebase/firestore';
import { uiText } from '@/i18n/uiText';
import { COLLECTIONS } from '@/records/collections';
import { numberOf } from '@/records/fields';
import type { PostFields } from '@/records/post';
import { isRecordId } from '@/records/recordId';
import { updateModeratedDocument } from '../data/moderatedAccess';
import { recordsIn } from '../data/records';
import { toggle } from '../data/toggle';
import { writeNow } from '../data/writeNow';
import { contentOwnerId } from '../safety/safetyFilter';
import { requireSignedIn } from '../session';
import { likeNotificationData } from '../videos/likeNotification';
import { markReference, newMark, type PostMarks } from './postMarks';
import { postReference } from './postReference';

/**
 * Resolves with whether the post is liked now. The author is notified of a like, not of an unlike. Screens pass what
 * their button offered as `wanted`; without it the like is reversed.
 */
export function togglePostLike(id: string, wanted?: boolean): Promise<boolean> {
  return toggleMark(id, wanted, 'postLikes', 'likes', (post, uid) => likeNotificationData(id, 'post', post, uid));
}

/** Resolves with whether the post is saved now. */
export function togglePostSave(id: string, wanted?: boolean): Promise<boolean> {
  return toggleMark(id, wanted, 'postSaves', 'saved');
}

async function toggleMark(
  id: string,
  wanted: boolean | undefined,
  marks: PostMarks,
  counter: 'likes' | 'saved',
  noticeOf?: (post: PostFields, uid: string) => object | null,
): Promise<boolean> {
  const uid = requireSignedIn();
  const reference = postReference(id);
  const mark = markReference(marks, id, uid);
  return toggle(async (transaction) => {
    const [marked, post] = await Promise.all([transaction.get(mark), transaction.get(reference)]);
    const fields = post.data();
    if (!fields) throw new Error(uiText('Publicación no encontrada'));
    const change = (isMarked: boolean) => {
      if (isMarked) transaction.set(mark, newMark(id, uid));
      else transaction.delete(mark);
      const count = numberOf(fields[counter]) + (isMarked ? 1 : -1);
      transaction.update(reference, { [counter]: Math.max(0, count), updatedAt: serverTimestamp() });
      const notice = isMarked && noticeOf?.(fields, uid);
      if (notice)
        transaction.set(doc(recordsIn(COLLECTIONS.notifications)), { ...notice, createdAt: serverTimestamp() });
    };
    return { isOn: marked.exists(), change };
  }, wanted);
}

/** Resolves with whether the own post is pinned now. */
export async function togglePostPin(id: string, wanted?: boolean): Promise<boolean> {
  const uid = requireSignedIn();
  const reference = postReference(id);
  return toggle(async (transaction) => {
    const post = (await transaction.get(reference)).data();
    if (!post) throw new Error(uiText('Publicación no encontrada'));
    if (contentOwnerId(post) !== uid) throw new Error(uiText('No puedes fijar esta publicación'));
    return {
      isOn: Boolean(post.pinned),
      change: (pinned) => transaction.update(reference, { pinned, updatedAt: serverTimestamp() }),
    };
  }, wanted);
}

/** The feed leaves the post out from now on. */
export function markPostNotInterested(id: string): Promise<void> {
  return putAway(id, 'postNotInterested');
}

/** The feed leaves the post out from now on. */
export function hidePost(id: string): Promise<void> {
  return putAway(id, 'hiddenPosts');
}

async function putAway(id: string, marks: PostMarks): Promise<void> {
  const uid = requireSignedIn();
  await writeNow((transaction) => transaction.set(markReference(marks, id, uid), newMark(id, uid)));
}

/** Counts a share. Resolves with false for an invalid id. */
export async function sharePost(id: string): Promise<boolean> {
  if (!isRecordId(id)) return false;
  await updateModeratedDocument(postReference(id), { share: increment(1), updatedAt: serverTimestamp() });
  return true;
}
