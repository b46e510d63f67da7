import { isModeratedCollection } from '../../src/records/moderation.ts';
import type { Fields, Reader, StoredDocument, Value } from '../firestore/model.ts';
import { collectionOf } from '../firestore/paths.ts';
import { isMap } from '../firestore/values.ts';

/** Every name under which a video record keeps its media, the first one present counts. */
export const VIDEO_ADDRESSES = ['videoPath', 'videoUrl', 'video_url', 'video'];

export function isReviewed(path: string): boolean {
  return isProfilePicture(path) || isModeratedCollection(collectionOf(path));
}

export function isProfilePicture(path: string): boolean {
  return path.startsWith('profileMediaRequests/');
}

export function isVideo(path: string): boolean {
  return ['publicaciones', 'videos'].includes(collectionOf(path));
}

/** Whether a record of a reviewed collection is complete and undecided. */
export function awaitsReview({ path, fields }: StoredDocument, reader: Reader): boolean {
  const status = isMap(fields.moderation) ? fields.moderation.status : undefined;
  if (status !== undefined && status !== 'pending') return false;
  if (fields.deleted === true || fields.superseded === true) return false;
  // A video's record is written before its file has arrived.
  if (isVideo(path) && (!videoAddress(fields) || isOnItsWay(fields.videoProcessingStatus))) return false;
  return !isSuspended(path, reader);
}

export function videoAddress(fields: Fields): string | undefined {
  const isAddress = (value: Value | undefined): value is string => typeof value === 'string' && value !== '';
  return VIDEO_ADDRESSES.map((name) => fields[name]).find(isAddress);
}

function isOnItsWay(processing: Value | undefined): boolean {
  return processing === 'uploading' || processing === 'error';
}

/** The record under which staff find what was reported or has to be judged by a person. */
export function caseOf(path: string): string {
  return `moderationQueue/${path.replaceAll('/', '_')}`;
}

/** After many reports only staff let the record back in, whatever its owner changes. */
function isSuspended(path: string, reader: Reader): boolean {
  const suspension = reader.get(caseOf(path))?.fields.reportSuspension;
  return isMap(suspension) && suspension.active === true;
}
