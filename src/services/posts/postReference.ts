import { uiText } from '@/i18n/uiText';
import { COLLECTIONS } from '@/records/collections';
import { isRecordId } from '@/records/recordId';
import { type RecordReference, recordAt } from '../data/records';

export function postReference(id: string): RecordReference<'posts'> {
  if (!isRecordId(id)) throw new Error(uiText('Publicación no encontrada'));
  return recordAt(COLLECTIONS.posts, id);
}
