import { isRecordId } from '../../src/records/recordId.ts';
import { type Fields, type Reader, Reference, type StoredDocument } from '../firestore/model.ts';
import { collectionOf } from '../firestore/paths.ts';

/** Stored ids may lead in a circle, or through a thread made to be slow to read. */
const LONGEST_WALK = 100;

/** The path of the comment or reply that this one answers: its author may have named anything. */
export function answeredPath(path: string, { parentId, replyToRef }: Fields): string | undefined {
  if (replyToRef instanceof Reference) return replyToRef.path;
  return isRecordId(parentId) ? `${collectionOf(path)}/${parentId}` : undefined;
}

/** What a comment answers, what that one answers, and so on up to the first of the thread. */
export function answeredBy(reader: Reader, path: string, fields: Fields): StoredDocument[] {
  const found: StoredDocument[] = [];
  let next = answeredPath(path, fields);
  while (next && found.length < LONGEST_WALK) {
    const answered = reader.get(next);
    if (!answered) break;
    found.push(answered);
    next = answeredPath(answered.path, answered.fields);
  }
  return found;
}
