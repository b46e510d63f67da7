import { ownerOf } from '../../src/records/author.ts';
import { counterOf, parentOf } from '../access/threads.ts';
import type { StoredDocument } from '../firestore/model.ts';
import { idOf, kindOf } from '../firestore/paths.ts';
import type { FieldName } from '../serverRecords.ts';

/** The record that a comment, reply or mark hangs on, and the field that counts it there. */
export interface Link {
  readonly path: string;
  readonly counter?: FieldName | undefined;
}

/** Marks have the id `{marked record}_{uid}`. */
const MARKS: ReadonlyMap<string, { marked: string; counter?: FieldName }> = new Map([
  ['postLikes', { marked: 'posts', counter: 'likes' }],
  ['postSaves', { marked: 'posts', counter: 'saved' }],
  ['postNotInterested', { marked: 'posts' }],
  ['hiddenPosts', { marked: 'posts' }],
  ['commentLikes', { marked: 'postComments', counter: 'likes' }],
  ['replyLikes', { marked: 'commentReplies', counter: 'likes' }],
]);

export function linkOf({ path, fields }: StoredDocument): Link | undefined {
  const kind = kindOf(path);
  if (kind === 'users/savedVideos') return { path: `publicaciones/${idOf(path)}`, counter: 'saved' };

  const mark = MARKS.get(kind);
  if (mark) {
    const markedId = idOf(path).slice(0, -ownerOf(fields).length - 1);
    return { path: `${mark.marked}/${markedId}`, counter: mark.counter };
  }
  const parent = parentOf(path, fields);
  if (parent === undefined) return undefined;
  // A comment that its author has deleted is no longer counted.
  return { path: parent, counter: fields.deleted === true ? undefined : counterOf(path) };
}
