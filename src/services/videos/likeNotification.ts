import { doc, serverTimestamp, type UpdateData } from 'firebase/firestore';
import { COLLECTIONS } from '@/records/collections';
import { isRecordId } from '@/records/recordId';
import type { VideoFields } from '@/records/video';
import type { ContentItem } from '../content/contentItem';
import { type RecordReference, recordsIn } from '../data/records';
import { writeNow } from '../data/writeNow';
import { contentOwnerId } from '../safety/safetyFilter';

/** The fields of a like's notification, except `createdAt`. Null for a like of one's own record and for invalid ids. */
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

/** The write of a like or an unlike of a video: its `changes` and, for a like, the notice to its owner. Both or neither. */
export async function commitVideoEngagement(
  video: RecordReference<'publicaciones'>,
  changes: UpdateData<VideoFields>,
  fields: ContentItem,
  senderId: string,
  isLike: boolean,
): Promise<void> {
  const notice = isLike && likeNotificationData(video.id, 'video', fields, senderId);
  const noticeRecord = doc(recordsIn(COLLECTIONS.notifications));
  await writeNow((transaction) => {
    transaction.update(video, changes);
    if (notice) transaction.set(noticeRecord, { ...notice, createdAt: serverTimestamp() });
  });
}
