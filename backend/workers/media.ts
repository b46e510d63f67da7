import { ownerOf } from '../../src/records/author.ts';
import { hasEnded, isApproved } from '../access/content.ts';
import { PROFILE_MEDIA, SHOWN_MEDIA } from '../access/fieldRoles.ts';
import { addressesIn } from '../access/media.ts';
import type { Change, Fields, StoredDocument } from '../firestore/model.ts';
import { collectionOf, idOf } from '../firestore/paths.ts';
import type { DocumentStore } from '../firestore/store.ts';
import { isMap } from '../firestore/values.ts';
import type { FieldName } from '../serverRecords.ts';
import type { StoredObjects } from '../storage/objects.ts';
import { isProfilePicture, isReviewed } from './awaitsReview.ts';

const CONTENT_MEDIA: readonly FieldName[] = [...SHOWN_MEDIA, 'compressedVideo'];

/**
 * Stops serving the author's uploads in deleted, rejected or flagged content, in stories that have ended and in an
 * expelled person's profile, unless something else shows them.
 */
export function withdrawMedia(changes: readonly Change[], store: DocumentStore, objects: StoredObjects): void {
  const deleted = uploadsIn(changes.filter(isDeletion), objects);
  const hidden = uploadsIn(changes.filter(isHiding), objects);
  if (deleted.size + hidden.size === 0) return;
  for (const document of store.all()) {
    for (const path of pathsIn(document.fields, shownFields(document), objects)) {
      deleted.delete(path);
      // What staff have hidden may not stay open to others because the author keeps it in a private record too. Opening
      // that record takes a review, which publishes it again.
      if (document.fields.visibility !== 'private') hidden.delete(path);
    }
  }
  for (const path of deleted.union(hidden)) objects.withdraw(path);
}

function isDeletion({ path, after }: Change): boolean {
  return isContent(path) && (!after || after.fields.deleted === true);
}

function isHiding(change: Change): boolean {
  const { path, before, after } = change;
  if (!after) return false;
  if (collectionOf(path) !== 'users') return isContent(path) && isTakenDown(after.fields) && !isDeletion(change);
  return after.fields.disabled === true && PROFILE_MEDIA.some((name) => before?.fields[name] && !after.fields[name]);
}

/** The author's published uploads in these records, as they were and as they are. */
function uploadsIn(changes: readonly Change[], objects: StoredObjects): Set<string> {
  const versions = changes.flatMap(({ before, after }) => [before ?? [], after ?? []].flat());
  const uploads = versions.flatMap(({ path, fields }) => {
    const isProfile = collectionOf(path) === 'users';
    const owner = isProfile ? idOf(path) : ownerOf(fields);
    return pathsIn(fields, isProfile ? PROFILE_MEDIA : CONTENT_MEDIA, objects).filter((upload) => {
      const object = objects.get(upload);
      return object?.published && object.owner === owner;
    });
  });
  return new Set(uploads);
}

/** The fields in which a record shows media to other users. */
function shownFields({ path, fields }: StoredDocument): readonly FieldName[] {
  if (collectionOf(path) === 'users') return PROFILE_MEDIA;
  return isApproved(fields) && !isTakenDown(fields) && isContent(path) ? CONTENT_MEDIA : [];
}

function pathsIn(fields: Fields, names: readonly FieldName[], objects: StoredObjects): string[] {
  return names.flatMap((name) => addressesIn(fields[name])).flatMap((address) => objects.pathAt(address) ?? []);
}

function isContent(path: string): boolean {
  return isReviewed(path) && !isProfilePicture(path);
}

function isTakenDown(fields: Fields): boolean {
  const { deleted, moderation } = fields;
  const isRefused = isMap(moderation) && (moderation.status === 'rejected' || moderation.status === 'flagged');
  return deleted === true || isRefused || hasEnded(fields);
}
