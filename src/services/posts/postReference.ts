import { type DocumentReference, doc } from 'firebase/firestore';
import { uiText } from '@/i18n/uiText';
import { COLLECTIONS } from '@/records/collections';
import { isRecordId } from '@/records/recordId';
import { db } from '@/shell/backend/firebase';

export function postReference(id: string): DocumentReference {
  if (!isRecordId(id)) throw new Error(uiText('Publicación no encontrada'));
  return doc(db, COLLECTIONS.posts, id);
}
