import { type DocumentSnapshot, doc, getDoc } from 'firebase/firestore';
import { errorCode } from '@/platform/errorCode';
import { isRecordId } from '@/records/recordId';
import type { StoredRecord } from '@/records/storedRecord';
import { db } from '@/shell/backend/firebase';

export function recordOf(snapshot: DocumentSnapshot): StoredRecord {
  return { ...snapshot.data(), id: snapshot.id };
}

/** Nothing when there is no such record, when the id can't be one, and when the person may not see it. */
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
