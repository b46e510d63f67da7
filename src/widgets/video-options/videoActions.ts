import { doc, getDoc, increment, runTransaction, serverTimestamp, updateDoc } from 'firebase/firestore';
import { webOrigin } from '@/platform/buildSettings';
import { errorCode } from '@/platform/errorCode';
import { db } from '@/shell/backend/firebase';

function savedRecord(uid: string, videoId: string) {
  return doc(db, `users/${uid}/savedVideos`, videoId);
}

/** False also when it can't be read. */
export async function isVideoSaved(uid: string, videoId: string): Promise<boolean> {
  try {
    return (await getDoc(savedRecord(uid, videoId))).exists();
  } catch (error) {
    console.warn('Error checking saved video:', errorCode(error));
    return false;
  }
}

/** Saves the video to the person's list or takes it out. What is there already stays as it is. */
export async function saveVideo(uid: string, videoId: string, saved: boolean): Promise<void> {
  const record = savedRecord(uid, videoId);
  const video = doc(db, 'publicaciones', videoId);
  const hasChanged = await runTransaction(db, async (transaction) => {
    if ((await transaction.get(record)).exists() === saved) return false;
    const userRef = doc(db, 'users', uid);
    if (saved) transaction.set(record, { videoId, videoRef: video, userRef, createdAt: serverTimestamp() });
    else transaction.delete(record);
    return true;
  });
  if (!hasChanged) return;
  // People keep their list even when the video has gone and can't count any more.
  if (saved) count(videoId, 'saved', 1, 'Could not count a save:');
  else count(videoId, 'saved', -1, 'Could not take back a save:');
}

export function countShare(videoId: string): void {
  count(videoId, 'share', 1, 'Could not register video share:');
}

/** Nobody waits for a counter. */
function count(videoId: string, field: 'saved' | 'share', by: 1 | -1, log: string): void {
  updateDoc(doc(db, 'publicaciones', videoId), { [field]: increment(by) }).catch((error: unknown) => {
    console.warn(log, errorCode(error));
  });
}

export function videoLink(videoId: string): string {
  return `${webOrigin()}/video/${encodeURIComponent(videoId)}`;
}
