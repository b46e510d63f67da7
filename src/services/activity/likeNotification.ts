import {
  collection,
  type DocumentReference,
  doc,
  serverTimestamp,
  type UpdateData,
  writeBatch,
} from 'firebase/firestore';
import { isRecordId } from '@/records/recordId';
import { db } from '@/shell/backend/firebase';
import type { ContentItem } from '../content/contentItem';
import { contentOwnerId } from '../safety/safetyFilter';

/** What tells the owner of a liked record of the like, but for its time. Null when there is nobody to tell. */
export function likeNotificationData(
  targetId: string,
  targetType: 'post' | 'video',
  liked: ContentItem,
  senderId: string,
) {
  const recipientId = contentOwnerId(liked);
  if (![targetId, senderId, recipientId].every(isRecordId) || recipientId === senderId) return null;
  return {
    type: 'like',
    senderId,
    recipientId,
    postId: targetId,
    targetType,
    ...(targetType === 'video' && { videoId: targetId }),
    read: false,
  };
}

/** Changes a video and, when that is a like, tells its owner: both or neither. */
export async function commitVideoEngagement(
  video: DocumentReference,
  changes: UpdateData<Record<string, unknown>>,
  fields: ContentItem,
  senderId: string,
  isLike: boolean,
): Promise<void> {
  const batch = writeBatch(db);
  batch.update(video, changes);
  const notice = isLike && likeNotificationData(video.id, 'video', fields, senderId);
  if (notice) batch.set(doc(collection(db, 'notifications')), { ...notice, createdAt: serverTimestamp() });
  await batch.commit();
}
