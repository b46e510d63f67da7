import {
  type DocumentSnapshot,
  doc,
  getDoc,
  getDocs,
  limit,
  type Query,
  type QueryDocumentSnapshot,
  query,
  startAfter,
} from 'firebase/firestore';
import { errorCode } from '@/platform/errorCode';
import { isRecordId } from '@/records/recordId';
import type { StoredRecord } from '@/records/storedRecord';
import { db } from '@/shell/backend/firebase';

export function recordOf(snapshot: DocumentSnapshot): StoredRecord {
  return { ...snapshot.data(), id: snapshot.id };
}

/** Undefined when there is no such record, when the id isn't a valid one, and when the user may not read it. */
export async function readRecord(collection: string, id: unknown): Promise<StoredRecord | undefined> {
  if (!isRecordId(id)) return undefined;
  try {
    const snapshot = await getDoc(doc(db, collection, id));
    return snapshot.exists() ? recordOf(snapshot) : undefined;
  } catch (error) {
    if (errorCode(error) === 'permission-denied') return undefined;
    throw error;
  }
}

/** Runs a query. Offline the SDK answers from its cache, which would pass for an empty or finished list: that fails. */
export async function readDocuments(source: Query): Promise<QueryDocumentSnapshot[]> {
  const { docs, metadata } = await getDocs(source);
  if (metadata.fromCache) throw new Error('unavailable');
  return docs;
}

export async function readRecords(source: Query): Promise<StoredRecord[]> {
  return (await readDocuments(source)).map(recordOf);
}

/** One page of a query, in the form that `usePagedLoad` takes. */
export async function readRecordPage(source: Query, size: number, after?: QueryDocumentSnapshot) {
  const documents = await readDocuments(query(source, ...(after ? [startAfter(after)] : []), limit(size)));
  return { items: documents.map(recordOf), next: documents.length === size ? documents.at(-1) : undefined };
}
