import type { DocumentReference } from 'firebase/firestore';
import { uiText } from '@/i18n/uiText';
import { COLLECTIONS } from '@/records/collections';
import { isRecordId } from '@/records/recordId';
import { recordAt } from '../data/records';

export function postReference(id: string): DocumentReference {
  if (!isRecordId(id)) throw new Error(uiText('Publicación no encontrada'));
  return recordAt(COLLECTIONS.posts, id);
}
