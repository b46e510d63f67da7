import { serverTimestamp } from 'firebase/firestore';
import { errorCode, logFailure } from '@/platform/errorCode';
import { type LocalMedia, openLocalMedia } from '@/platform/media/localMedia';
import { withDeadline } from '@/services/data/deadline';
import { uploadQuarantinedMedia } from '@/services/media/uploads';
import { updateMissionProgress } from '@/services/missions/missionProgress';
import { auth } from '@/shell/backend/firebase';
import { getVideoExtension } from '../videoExtension';
import type { ChosenVideo } from './chosenVideo';
import type { Publication } from './Publication';
import { firstGap, type Gap, type PublishForm } from './publishForm';
import { arrivedCover, arrivedVideo, awaitedVideo, describedFields, type UploadedMedia } from './videoRecord';

/** A rendered video is fetched before it is sent. */
const OPEN_TIMEOUT_MS = 5 * 60_000;
const BAD_REQUEST = 400;

export type PublishStep = 'preparing' | 'video' | 'cover';

/** Told the step, and how much of an upload has been sent, from 0 to 1. */
export type OnStep = (step: PublishStep, sent?: number) => void;

export type PublishOutcome =
  | 'published'
  | 'signed-out'
  | Gap
  /** No such file can be published, now or later. */
  | 'not-accepted'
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
    return isRefusal(error) ? 'not-accepted' : 'not-uploaded';
  }
  if (cover && !publication.uploads.has(cover)) await addCover(cover, publication, uid, onStep);
  void updateMissionProgress('uploadVideo');
  return 'published';
}

/** Either its kind or size is told beforehand, or its bytes turn out to be no video. */
function isRefusal(error: unknown): boolean {
  return errorCode(error) === 'invalid-media' || (error instanceof Error && error.cause === BAD_REQUEST);
}

async function publishRecord(
  form: PublishForm & { video: ChosenVideo },
  publication: Publication,
  uid: string,
  onStep: OnStep,
): Promise<void> {
  const { video, cover } = form;
  const arrived = publication.uploads.get(video.address);
  const knownCover = publication.uploads.get(cover ?? '');
  const path = `users/${uid}/${newFileName(video)}`;
  await publication.save(uid, {
    ...describedFields(form),
    ...(arrived ? arrivedVideo(arrived) : awaitedVideo(path)),
    ...(knownCover ? arrivedCover(knownCover) : { thumbnail: null }),
  });
  if (arrived) return;

  onStep('video');
  const media = await open(video.address);
  const usualType = path.endsWith('.mov') ? 'video/quicktime' : 'video/mp4';
  const contentType = video.fileType || media.type || usualType;
  const onProgress = (sent: number) => onStep('video', sent);
  const uploaded = await upload(media, path, { contentType, onProgress });
  publication.uploads.set(video.address, uploaded);
  await publication.change(arrivedVideo(uploaded));
}

function newFileName({ address, fileType }: ChosenVideo): string {
  const random = Math.random().toString(36).slice(2, 9).padEnd(7, '0');
  return `${Date.now()}-${random}.${getVideoExtension(address, fileType)}`;
}

/** A video is published without its cover rather than not at all. */
async function addCover(source: string, publication: Publication, uid: string, onStep: OnStep): Promise<void> {
  onStep('cover');
  try {
    const media = await open(source);
    const path = `user-thumbnails/${uid}/${publication.record.id}.jpg`;
    const uploaded = await upload(media, path, { contentType: media.type || 'image/jpeg' });
    publication.uploads.set(source, uploaded);
    await publication.change(arrivedCover(uploaded));
  } catch (error) {
    logFailure('THUMBNAIL UPLOAD', error);
  }
}

function open(address: string): Promise<LocalMedia> {
  return withDeadline(openLocalMedia(address), OPEN_TIMEOUT_MS, 'deadline-exceeded');
}

async function upload(
  media: LocalMedia,
  path: string,
  options: { contentType: string; onProgress?: (sent: number) => void },
): Promise<UploadedMedia> {
  const label = path.replace(/^.*\/|\.[^.]*$/g, '');
  return { path, uri: (await uploadQuarantinedMedia(media, label, options)).uri };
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
