/*
 * Reads one page of a collection, newest first, and makes the cursor for the page after it. The
 * cursor carries the last record's time and id, the same two values the query sorts by, so reading
 * goes on from a position and not from a record that must exist.
 */
import {
  type Cursor,
  DOCUMENT_ID,
  type Query,
  Reference,
  type StoredDocument,
  Timestamp,
  type Visible,
} from '../../firestore/model.ts';
import { idOf } from '../../firestore/paths.ts';
import type { DocumentStore } from '../../firestore/store.ts';
import type { JsonObject } from '../../http/exchange.ts';
import { has, text } from '../../http/fields.ts';

const PAGE_SIZE = 20;

/** Time and id of a page's last record. It keeps its meaning when that record is deleted. */
const CURSOR = /^\d{1,11}\.\d{1,9}\.[\w-]{1,180}$/;

/** The page that the request's `cursor` asks for, newest first. */
export function newestPage(
  store: DocumentStore,
  data: JsonObject,
  query: Pick<Query, 'collection' | 'where'>,
  visible: Visible,
): { records: StoredDocument[]; next: string | null } {
  // One record more than a page is requested, just to learn whether another page follows: 21 found
  // means yes, 20 means no.
  const found = store.find(
    {
      ...query,
      orderBy: [['createdAt'], DOCUMENT_ID].map((field) => ({ field, direction: 'desc' })),
      ...(has(data, 'cursor') && { start: startAfter(query.collection, text(data, 'cursor', CURSOR)) }),
      limit: PAGE_SIZE + 1,
    },
    visible,
  );
  const last = found.length > PAGE_SIZE ? found[PAGE_SIZE - 1] : undefined;
  return { records: found.slice(0, PAGE_SIZE), next: last ? cursorOf(last) : null };
}

export function createdAt({ fields, createTime }: StoredDocument): Timestamp {
  return fields.createdAt instanceof Timestamp ? fields.createdAt : createTime;
}

function cursorOf(record: StoredDocument): string {
  const { seconds, nanos } = createdAt(record);
  return `${seconds}.${nanos}.${idOf(record.path)}`;
}

function startAfter(collection: string, cursor: string): Cursor {
  const [seconds, nanos, id] = cursor.split('.');
  // CURSOR has ensured exactly three parts, as none of them can contain a dot. The values must
  // follow the order of `orderBy`.
  const time = new Timestamp(Number(seconds), Number(nanos));
  return { values: [time, new Reference(`${collection}/${id}`)], before: false };
}
