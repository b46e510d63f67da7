import { getDoc, increment, serverTimestamp, updateDoc } from 'firebase/firestore';
import { webOrigin } from '@/platform/buildSettings';
import { logFailure } from '@/platform/errorCode';
import { COLLECTIONS } from '@/records/collections';
import { readOnServer } from '@/services/data/readOnServer';
import { recordAt } from '@/services/data/records';
import { unlessDone } from '@/services/data/unlessDone';
import { isUnanswered, writeNow } from '@/services/data/writeNow';
import { requireSignedIn } from '@/services/session';

function savedRecord(uid: string, videoId: string) {
  return recordAt(COLLECTIONS.users, uid, 'savedVideos', videoId);
}

export async function isVideoSaved(videoId: string): Promise<boolean> {
  return (await getDoc(savedRecord(requireSignedIn(), videoId))).exists();
}

/** Saves the video to the person's list or takes it out. What is there already stays as it is. */
export async function saveVideo(uid: string, videoId: string, saved: boolean): Promise<void> {
  const record = savedRecord(uid, videoId);
  const video = recordAt(COLLECTIONS.videos, videoId);
  let hasChanged = false;
  const write = writeNow(async (transaction) => {
    hasChanged = (await transaction.get(record)).exists() !== saved;
    if (!hasChanged) return;
    const userRef = recordAt(COLLECTIONS.users, uid);
    if (saved) transaction.set(record, { videoId, videoRef: video, userRef, createdAt: serverTimestamp() });
    else transaction.delete(record);
  });
  const isStored = async () => Boolean(await readOnServer(record, { timeoutMs: 2000 })) === saved;
  await unlessDone(write, async (error) => isUnanswered(error) && (await isStored()));
  if (!hasChanged) return;
  // Counted separately, so that the user's list still changes when the video no longer exists.
  count(videoId, 'saved', saved ? 1 : -1);
}

export function countShare(videoId: string): void {
  count(videoId, 'share', 1);
}

/** Updates a counter in the background. A failure is only logged. */
function count(videoId: string, field: 'saved' | 'share', by: 1 | -1): void {
  updateDoc(recordAt(COLLECTIONS.videos, videoId), { [field]: increment(by) }).catch((error: unknown) =>
    logFailure('VIDEO COUNTER', error),
  );
}

export function videoLink(videoId: string): string {
  return `${webOrigin()}/video/${encodeURIComponent(videoId)}`;
}
