import {
  type Cursor,
  DOCUMENT_ID,
  type Filter,
  Reference,
  type StoredDocument,
  Timestamp,
  type Visible,
} from '../firestore/model.ts';
import { idOf } from '../firestore/paths.ts';
import type { DocumentStore } from '../firestore/store.ts';
import { compareValues } from '../firestore/values.ts';
import type { JsonObject } from '../http/exchange.ts';
import { text } from '../http/fields.ts';
import type { FieldName } from '../serverRecords.ts';

export const PAGE_SIZE = 20;

/** Time and id of a page's last record. It keeps its meaning when that record is deleted. */
const CURSOR = /^\d{1,12}\.\d{1,9}\.[\w-]{1,600}$/;

interface Listing {
  /** Several collections make one list. */
  readonly collection: string | readonly string[];
  readonly where?: Filter;
  /** The field whose time orders the list, if it is not `createdAt`. */
  readonly by?: FieldName;
}

/** The page that the request's `cursor` asks for, newest first. */
export function newestPage(
  store: DocumentStore,
  data: JsonObject,
  { collection: collections, where, by = 'createdAt' }: Listing,
  visible?: Visible,
): { records: StoredDocument[]; next: string | null } {
  const cursor = data.cursor ? text(data, 'cursor', CURSOR) : undefined;
  const newestOf = (collection: string) =>
    store.find(
      {
        collection,
        ...(where && { where }),
        orderBy: [
          { field: [by], direction: 'desc' },
          { field: DOCUMENT_ID, direction: 'desc' },
        ],
        ...(cursor && { start: startAfter(collection, cursor) }),
        limit: PAGE_SIZE + 1,
      },
      visible,
    );
  const placeOf = (record: StoredDocument) => [timeOf(record, by), idOf(record.path)];
  const found = [collections]
    .flat()
    .flatMap(newestOf)
    .sort((one, other) => compareValues(placeOf(other), placeOf(one)));
  const last = found.length > PAGE_SIZE ? found[PAGE_SIZE - 1] : undefined;
  return { records: found.slice(0, PAGE_SIZE), next: last ? cursorOf(last, by) : null };
}

export function createdAt(record: StoredDocument): Timestamp {
  return timeOf(record, 'createdAt');
}

/** The time that a field holds, or when the record was made: older ones may lack the field. */
export function timeOf({ fields, createTime }: StoredDocument, name: FieldName): Timestamp {
  const time = fields[name];
  return time instanceof Timestamp ? time : createTime;
}

function cursorOf(record: StoredDocument, by: FieldName): string {
  const { seconds, nanos } = timeOf(record, by);
  return `${seconds}.${nanos}.${idOf(record.path)}`;
}

function startAfter(collection: string, cursor: string): Cursor {
  const [seconds, nanos, id] = cursor.split('.');
  const time = new Timestamp(Number(seconds), Number(nanos));
  return { values: [time, new Reference(`${collection}/${id}`)], before: false };
}
