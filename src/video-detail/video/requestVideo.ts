import { doc, getDoc } from 'firebase/firestore';
import { errorCode } from '@/platform/errorCode';
import { isFields } from '@/records/fields';
import { isRecordId } from '@/records/recordId';
import type { StoredRecord } from '@/records/storedRecord';
import { withDeadline } from '@/services/data/deadline';
import { recordOf } from '@/services/data/readRecord';
import { firstUid } from '@/services/people/userRecord';
import { db } from '@/shell/backend/firebase';
import { joinCalls } from '@/state/joinCalls';

const READ_TIMEOUT = 12_000;

export function videoReadDeadline<T>(read: Promise<T>, ms = READ_TIMEOUT): Promise<T> {
  return withDeadline(read, ms, 'video-read-timeout');
}

/** Null for a video that doesn't exist, is hidden, or that this person may not see. Fails when nobody can tell. */
export const requestVideo = joinCalls(async (id): Promise<StoredRecord | null> => {
  if (!isRecordId(id)) return null;
  try {
    const snapshot = await videoReadDeadline(getDoc(doc(db, 'publicaciones', id)));
    // The device's own cache knows nothing of what it has never seen.
    if (!snapshot.exists() && snapshot.metadata.fromCache) throw new Error('video-read-offline');
    const { videoHidden, moderation } = snapshot.data() ?? {};
    const isHidden = videoHidden === true || (isFields(moderation) && moderation.status === 'hidden');
    return snapshot.exists() && !isHidden ? recordOf(snapshot) : null;
  } catch (error) {
    if (errorCode(error) === 'permission-denied') return null;
    throw error;
  }
});

/** Whose video it is; empty when the record doesn't say. */
export function authorUid({ userRef, userId, userUid, uid, ownerId, user }: StoredRecord): string {
  return firstUid(userRef, userId, userUid, uid, ownerId, user);
}
