import { isRecordId } from '../../src/records/recordId.ts';
import { type Fields, type Reader, Reference, type StoredDocument } from '../firestore/model.ts';
import { collectionOf } from '../firestore/paths.ts';
import type { FieldName } from '../serverRecords.ts';
import type { Batch } from './rule.ts';

interface Thread {
  /** The collection of the comments or replies. */
  readonly collection: string;
  /** The parent's collection, and the field of the comment or reply that names the parent. */
  readonly above: string;
  readonly field: FieldName;
  /** The parent's field that counts its comments or replies. */
  readonly counter: FieldName;
}

const THREADS: readonly Thread[] = [
  { collection: 'postComments', above: 'posts', field: 'postRef', counter: 'comments' },
  { collection: 'commentReplies', above: 'postComments', field: 'commentRef', counter: 'replies' },
  { collection: 'storyReplies', above: 'stories', field: 'storyId', counter: 'replies' },
];

/** The collections whose records count the comments or replies under them. */
export const THREAD_PARENTS: readonly string[] = THREADS.map(({ above }) => above);

export function threadBelow(parent: string): Thread | undefined {
  return THREADS.find(({ above }) => above === collectionOf(parent));
}

function threadIn(name: string): Thread | undefined {
  return THREADS.find(({ collection }) => collection === name);
}

/** The path of a comment's or reply's parent. A video's comments lie below it and are not counted. */
export function parentOf(path: string, fields: Fields): string | undefined {
  const [collection = '', id, inner] = path.split('/');
  if (inner === 'comments') return `${collection}/${id}`;
  const thread = threadIn(collection);
  if (!thread) return undefined;
  const { above, field } = thread;
  const name = fields[field];
  if (name instanceof Reference) return name.path === `${above}/${name.id}` ? name.path : undefined;
  return isRecordId(name) ? `${above}/${name}` : undefined;
}

/** The video, post or story at the top of a comment's or reply's thread. */
export function contentAbove(reader: Reader, path: string, fields: Fields): StoredDocument | undefined {
  const parentPath = parentOf(path, fields);
  const parent = parentPath === undefined ? undefined : reader.get(parentPath);
  return parent?.path.startsWith('postComments/') ? contentAbove(reader, parent.path, parent.fields) : parent;
}

export function counterOf(path: string): FieldName | undefined {
  return threadIn(collectionOf(path))?.counter;
}

interface Tally {
  added: number;
  removed: number;
}

/** By the path of the parent. Each comment of a commit asks, so they are counted once. */
const TALLIES = new WeakMap<Batch, ReadonlyMap<string, Tally>>();

/** How many comments or replies under this record the commit adds and deletes. */
export function tallyBelow(batch: Batch, parent: string): Tally {
  const tallies = TALLIES.get(batch) ?? talliesOf(batch);
  TALLIES.set(batch, tallies);
  return tallies.get(parent) ?? { added: 0, removed: 0 };
}

function talliesOf(batch: Batch): ReadonlyMap<string, Tally> {
  const tallies = new Map<string, Tally>();
  for (const { path, before, after } of batch.changes) {
    const fields = after?.fields ?? before?.fields;
    const parent = fields && parentOf(path, fields);
    if (parent === undefined) continue;
    const tally = tallies.get(parent) ?? { added: 0, removed: 0 };
    const step = Number(isThere(after)) - Number(isThere(before));
    if (step > 0) tally.added += 1;
    if (step < 0) tally.removed += 1;
    tallies.set(parent, tally);
  }
  return tallies;
}

/** Whether the comment or post has not been deleted. It may await its review, or be hidden. */
export function isThere(record: StoredDocument | undefined): boolean {
  return record !== undefined && record.fields.deleted !== true;
}
