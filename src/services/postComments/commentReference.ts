import { type DocumentReference, doc } from 'firebase/firestore';
import { uiText } from '@/i18n/uiText';
import { isRecordId } from '@/records/recordId';
import { db } from '@/shell/backend/firebase';

export function commentReference(collection: 'postComments' | 'commentReplies', id: string): DocumentReference {
  if (!isRecordId(id)) throw new Error(uiText('El comentario no existe'));
  return doc(db, collection, id);
}

/** The id in a stored `postRef` or `commentRef`. */
export function referencedId(reference: unknown): string | undefined {
  const id = typeof reference === 'object' && reference !== null && 'id' in reference ? reference.id : undefined;
  return isRecordId(id) ? id : undefined;
}
