import { merge } from '../firestore/commonWrites.ts';
import type { StoredDocument, Write } from '../firestore/model.ts';
import type { StoredObjects } from '../storage/objects.ts';
import type { ReviewDecision } from './decision.ts';

/** Decides a request for a new avatar or banner. Readers differ in the name they look for first, so both get it. */
export function decisionOnPicture(
  { path, fields }: StoredDocument,
  decision: ReviewDecision,
  objects: StoredObjects,
): Write[] {
  const { uid, uri, field, superseded } = fields;
  if (decision !== 'approved' || superseded === true) return [merge(path, { moderation: { status: decision } })];
  // Its owner may have deleted it meanwhile.
  if (objects.get(String(uri))?.owner !== uid) return [merge(path, { moderation: { status: 'rejected' } })];
  const image = objects.publish(String(uri));
  return [
    merge(path, { image, moderation: { status: 'approved' } }),
    merge(
      `users/${uid}`,
      field === 'banner' ? { banner_url: image, banner: image } : { photo_url: image, avatar: image },
    ),
  ];
}
