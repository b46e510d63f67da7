import { isRecordId } from '../../src/records/recordId.ts';
import { type Fields, type Reader, Reference, type StoredDocument } from '../firestore/model.ts';
import { collectionOf } from '../firestore/paths.ts';

/** Nobody answers in a longer thread: the backend couldn't tell whether somebody above has blocked them. */
const LONGEST_THREAD = 1000;

/** The path of the comment or reply that this one answers: its author may have named anything. */
export function answeredPath(path: string, { parentId, replyToRef }: Fields): string | undefined {
  if (replyToRef instanceof Reference) return replyToRef.path;
  return isRecordId(parentId) ? `${collectionOf(path)}/${parentId}` : undefined;
}

export function answeredBy(reader: Reader, path: string, fields: Fields): StoredDocument | undefined {
  const answered = answeredPath(path, fields);
  return answered === undefined ? undefined : reader.get(answered);
}

/** What a comment answers, what that one answers, and so on up to the first of the thread. Undefined if it is too long. */
export function threadAbove(reader: Reader, path: string, fields: Fields): ReadonlySet<StoredDocument> | undefined {
  const found = new Set<StoredDocument>();
  let next = answeredBy(reader, path, fields);
  // Stored ids may lead in a circle.
  while (next && !found.has(next)) {
    if (found.size === LONGEST_THREAD) return undefined;
    found.add(next);
    next = answeredBy(reader, next.path, next.fields);
  }
  return found;
}
