import { isModeratedCollection } from '../../src/records/moderation.ts';
import { UPLOADS } from '../access/fieldRoles.ts';
import type { Fields, Reader, StoredDocument, Value } from '../firestore/model.ts';
import { collectionOf } from '../firestore/paths.ts';
import { isMap } from '../firestore/values.ts';
import { waitsForStaff } from './cases.ts';

export function isReviewed(path: string): boolean {
  return isProfilePicture(path) || isModeratedCollection(collectionOf(path));
}

/** Whether staff can hide the records of this collection. Campaigns run without a review. */
export function canBeHidden(collection: string): boolean {
  return isModeratedCollection(collection) || collection === 'promotions';
}

export function isProfilePicture(path: string): boolean {
  return path.startsWith('profileMediaRequests/');
}

export function isVideo(path: string): boolean {
  return ['publicaciones', 'videos'].includes(collectionOf(path));
}

/** Whether the review may decide this record by itself. */
export function awaitsReview(document: StoredDocument, reader: Reader): boolean {
  return isUndecided(document) && !waitsForStaff(reader, document.path);
}

/** Whether its author has deleted the record, or replaced the picture that it asks for. */
export function isRetracted({ path, fields: { deleted, superseded } }: StoredDocument): boolean {
  return deleted === true || (superseded === true && isProfilePicture(path));
}

/** Whether a record of a reviewed collection is complete and undecided. */
export function isUndecided(document: StoredDocument): boolean {
  const { path, fields } = document;
  const status = isMap(fields.moderation) ? fields.moderation.status : undefined;
  if (status !== undefined && status !== 'pending') return false;
  if (isRetracted(document)) return false;
  // A video's record is written before its file has arrived.
  return !isVideo(path) || (videoAddress(fields) !== undefined && !isOnItsWay(fields.videoProcessingStatus));
}

export function videoAddress(fields: Fields): string | undefined {
  const isAddress = (value: Value | undefined): value is string => typeof value === 'string' && value !== '';
  return UPLOADS.map((name) => fields[name]).find(isAddress);
}

function isOnItsWay(processing: Value | undefined): boolean {
  return processing === 'uploading' || processing === 'error';
}
