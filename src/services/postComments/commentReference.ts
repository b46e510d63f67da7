/*
 * Converts between ids and stored references for comments and replies; a malformed id throws on
 * the way in and becomes undefined on the way out.
 */
import { uiText } from '@/i18n/uiText';
import { isRecordId } from '@/records/recordId';
import { type RecordReference, recordAt } from '../data/records';

export function commentReference<Name extends 'postComments' | 'commentReplies'>(
  collection: Name,
  id: string,
): RecordReference<Name> {
  if (!isRecordId(id)) throw new Error(uiText('El comentario no existe'));
  return recordAt(collection, id);
}

/** The id in a stored `postRef` or `commentRef`. */
export function referencedId(reference: unknown): string | undefined {
  // Stored values can have any shape, so `id` is looked up only on real objects.
  const id = typeof reference === 'object' && reference !== null && 'id' in reference ? reference.id : undefined;
  return isRecordId(id) ? id : undefined;
}
