import { uiText } from '@/i18n/uiText';
import type { RecordIn } from '@/records/kinds';
import { readRecord } from '../data/readRecord';

/** Reads a post or video. If it has gone, the error's message says so to the user. */
export async function requirePublication<Name extends 'posts' | 'publicaciones'>(
  collection: Name,
  id: unknown,
): Promise<RecordIn<Name>> {
  const found = await readRecord(collection, id);
  if (!found || found.deleted === true) throw new Error(uiText('La publicación no existe'));
  return found;
}
