import { uiText } from '@/i18n/uiText';
import type { RecordIn } from '@/records/kinds';
import { readRecord } from '../data/readRecord';

const GONE = { posts: 'La publicación no existe', publicaciones: 'Video no disponible' } as const;

/** Reads a post or video. If it has gone, the error's message says so to the user. */
export async function requirePublication<Name extends keyof typeof GONE>(
  collection: Name,
  id: unknown,
): Promise<RecordIn<Name>> {
  const found = await readRecord(collection, id);
  if (!found || found.deleted === true) throw new Error(uiText(GONE[collection]));
  return found;
}
