import { isRecordId } from '../../src/records/recordId.ts';
import { type Fields, Reference, type StoredDocument } from '../firestore/model.ts';
import type { FieldName } from '../serverRecords.ts';
import type { Batch } from './rule.ts';
import type { Viewer } from './viewer.ts';

interface Thread {
  /** The parent's collection, and the field of the comment or reply that names the parent. */
  readonly above: string;
  readonly field: FieldName;
  /** The parent's field that counts its comments or replies. */
  readonly counter: FieldName;
}

const THREADS: ReadonlyMap<string, Thread> = new Map([
  ['postComments', { above: 'posts', field: 'postRef', counter: 'comments' }],
  ['commentReplies', { above: 'postComments', field: 'commentRef', counter: 'replies' }],
  ['storyReplies', { above: 'stories', field: 'storyId', counter: 'replies' }],
]);

/** The path of a comment's or reply's parent. A video's comments lie below it and are not counted. */
export function parentOf(path: string, fields: Fields): string | undefined {
  const [collection = '', id, inner] = path.split('/');
  if (inner === 'comments') return `${collection}/${id}`;
  const thread = THREADS.get(collection);
  if (!thread) return undefined;
  const { above, field } = thread;
  const name = fields[field];
  if (name instanceof Reference) return name.path === `${above}/${name.id}` ? name.path : undefined;
  return isRecordId(name) ? `${above}/${name}` : undefined;
}

/** The video, post or story at the top of a comment's or reply's thread. */
export function contentAbove(viewer: Viewer, path: string, fields: Fields): StoredDocument | undefined {
  const parentPath = parentOf(path, fields);
  const parent = parentPath === undefined ? undefined : viewer.get(parentPath);
  return parent?.path.startsWith('postComments/') ? contentAbove(viewer, parent.path, parent.fields) : parent;
}

export function counterOf(path: string): FieldName | undefined {
  return THREADS.get(path.slice(0, path.indexOf('/')))?.counter;
}

/** How many comments or replies under this record the commit adds and deletes. */
export function tallyBelow(batch: Batch, parent: string): { added: number; removed: number } {
  const tally = { added: 0, removed: 0 };
  for (const { path, before, after } of batch.changes) {
    const fields = after?.fields ?? before?.fields;
    if (!fields || parentOf(path, fields) !== parent) continue;
    const step = Number(isThere(after)) - Number(isThere(before));
    if (step > 0) tally.added += 1;
    if (step < 0) tally.removed += 1;
  }
  return tally;
}

/** Whether the parent counts this comment: also one that awaits its review. */
export function isThere(comment: StoredDocument | undefined): boolean {
  return comment !== undefined && comment.fields.deleted !== true;
}
