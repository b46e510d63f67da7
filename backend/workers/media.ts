import { ownerOf } from '../../src/records/author.ts';
import { isApproved } from '../access/content.ts';
import { PROFILE_MEDIA, SHOWN_MEDIA } from '../access/fieldRoles.ts';
import { addressesIn } from '../access/media.ts';
import type { Change, Fields, StoredDocument } from '../firestore/model.ts';
import { collectionOf } from '../firestore/paths.ts';
import type { DocumentStore } from '../firestore/store.ts';
import { isMap } from '../firestore/values.ts';
import type { FieldName } from '../serverRecords.ts';
import type { StoredObjects } from '../storage/objects.ts';
import { isProfilePicture, isReviewed } from './awaitsReview.ts';

const CONTENT_MEDIA: readonly FieldName[] = [...SHOWN_MEDIA, 'compressedVideo'];

/** Stops serving the author's uploads in deleted, rejected or flagged content, unless something else shows them. */
export function withdrawMedia(changes: readonly Change[], store: DocumentStore, objects: StoredObjects): void {
  const unused = new Set(changes.flatMap((change) => uploadsTakenDown(change, objects)));
  if (unused.size === 0) return;
  for (const document of store.all()) {
    for (const path of pathsIn(document.fields, shownFields(document), objects)) unused.delete(path);
  }
  for (const path of unused) objects.withdraw(path);
}

function uploadsTakenDown({ path, before, after }: Change, objects: StoredObjects): string[] {
  if (!isContent(path) || (after && !isTakenDown(after.fields))) return [];
  return [before, after].flatMap((version) => {
    const fields = version?.fields ?? {};
    return pathsIn(fields, CONTENT_MEDIA, objects).filter((upload) => {
      const object = objects.get(upload);
      return object?.published && object.owner === ownerOf(fields);
    });
  });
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

function isTakenDown({ deleted, moderation }: Fields): boolean {
  return (
    deleted === true || (isMap(moderation) && (moderation.status === 'rejected' || moderation.status === 'flagged'))
  );
}
