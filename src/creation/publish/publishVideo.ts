import { serverTimestamp } from 'firebase/firestore';
import { runTransfer } from '@/platform/device/transfer';
import { errorCode, logFailure } from '@/platform/errorCode';
import { randomStamp } from '@/platform/media/randomStamp';
import { withDeadline } from '@/services/data/deadline';
import { updateMissionProgress } from '@/services/missions/missionProgress';
import { auth } from '@/shell/backend/firebase';
import { getVideoExtension } from '../videoExtension';
import type { ChosenVideo } from './chosenVideo';
import type { Publication } from './Publication';
import { firstGap, type Gap, type PublishForm } from './publishForm';
import { arrivedCover, arrivedVideo, awaitedVideo, describedFields } from './videoRecord';

const ANSWER_TIMEOUT_MS = 10_000;
const NEW_RECORD = { compressedVideo: null, views: 0, likes: 0, shareCount: 0, reportCount: 0 };

export type PublishStep = 'preparing' | 'video' | 'cover';

/** Told the step, and how much of an upload has been sent, from 0 to 1. */
export type OnStep = (step: PublishStep, sent?: number) => void;

export type PublishOutcome =
  | 'published'
  | 'signed-out'
  | Gap
  /** No such file can be published, now or later. */
  | 'not-accepted'
  /** The server no longer has the video that the editor rendered. */
  | 'expired'
  | 'not-uploaded'
  /** The video has arrived, but its record may not tell so. */
  | 'not-confirmed';

/** Publishes what a form holds; others see it once it is reviewed. Never fails, but tells how it went. */
export async function publishVideo(
  form: PublishForm,
  publication: Publication,
  onStep: OnStep,
): Promise<PublishOutcome> {
  const uid = auth.currentUser?.uid;
  if (!uid) return 'signed-out';
  const gap = firstGap(form);
  const { video, cover } = form;
  if (gap || !video) return gap ?? 'video';

  onStep('preparing');
  try {
    await publishRecord({ ...form, video }, publication, uid, onStep);
  } catch (error) {
    logFailure('PUBLISH VIDEO', error);
    if (publication.uploads.has(video.address)) return 'not-confirmed';
    await markFailed(publication);
    if (errorCode(error) === 'invalid-media') return 'not-accepted';
    return (await isGone(video.address)) ? 'expired' : 'not-uploaded';
  }
  if (cover && !publication.uploads.has(cover)) await addCover(cover, publication, uid, onStep);
  void updateMissionProgress('uploadVideo');
  return 'published';
}

async function publishRecord(
  form: PublishForm & { video: ChosenVideo },
  publication: Publication,
  uid: string,
  onStep: OnStep,
): Promise<void> {
  await publication.beginAnewIfDeleted();
  const { video, cover } = form;
  const arrived = publication.uploads.get(video.address);
  const knownCover = publication.uploads.get(cover ?? '');
  const path = `users/${uid}/${randomStamp('-')}.${getVideoExtension(video.address, video.fileType)}`;
  const fields = {
    ...describedFields(form),
    ...(arrived ? arrivedVideo(arrived) : awaitedVideo(path)),
    ...(knownCover ? arrivedCover(knownCover) : { thumbnail: null }),
  };
  await publication.save(uid, fields, NEW_RECORD);
  if (arrived) return;

  onStep('video');
  const onProgress = (sent: number) => onStep('video', sent);
  const uploaded = await publication.upload(video.address, path, { contentType: video.fileType, onProgress });
  // An iPhone finishes an upload behind other apps, and then stops the app before it can tell so.
  const isThere = await runTransfer(
    () => publication.change(arrivedVideo(uploaded)),
    () => true,
  );
  if (!isThere) throw new Error('publication-deleted');
}

/** Whether the server says that it has no such video. The editor's renders are kept for a week. */
async function isGone(address: string): Promise<boolean> {
  if (!/^https?:/.test(address)) return false;
  const request = fetch(address, { method: 'HEAD' });
  const answer = await withDeadline(request, ANSWER_TIMEOUT_MS, 'deadline-exceeded').catch(() => undefined);
  return answer?.status === 404;
}

/** A video is published without its cover rather than not at all. */
async function addCover(source: string, publication: Publication, uid: string, onStep: OnStep): Promise<void> {
  onStep('cover');
  try {
    const uploaded = await publication.upload(source, `user-thumbnails/${uid}/${publication.record.id}.jpg`);
    await publication.change(arrivedCover(uploaded));
  } catch (error) {
    logFailure('THUMBNAIL UPLOAD', error);
  }
}

async function markFailed(publication: Publication): Promise<void> {
  try {
    await publication.change({
      processed: false,
      videoProcessingStatus: 'error',
      processingErrorAt: serverTimestamp(),
    });
  } catch (error) {
    console.warn('ERROR UPDATING PUBLICATION:', errorCode(error));
  }
}
