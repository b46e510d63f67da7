import {
  collection,
  type DocumentData,
  type DocumentReference,
  deleteField,
  doc,
  runTransaction,
  serverTimestamp,
} from 'firebase/firestore';
import { COLLECTIONS } from '@/records/collections';
import { withDeadline } from '@/services/data/deadline';
import { withReview } from '@/services/data/moderatedAccess';
import { db } from '@/shell/backend/firebase';
import type { UploadedMedia } from './videoRecord';

const WRITE_TIMEOUT_MS = 20_000;

/**
 * The one record that a form leads to, however often its button is pressed: after a lost answer or a refused upload the
 * next press goes on where the last one ended. Records are written in transactions, since a plain write would wait for
 * the network in a queue and could come through after a later one.
 */
export class Publication {
  readonly record: DocumentReference = doc(collection(db, COLLECTIONS.videos));
  /** What has arrived, by the address that it was picked under. */
  readonly uploads = new Map<string, UploadedMedia>();

  /** Creates the record, or brings it up to date if an earlier press has created it. */
  async save(uid: string, fields: DocumentData): Promise<void> {
    await this.#write((exists) =>
      exists
        ? { ...fields, processingErrorAt: deleteField() }
        : {
            ...fields,
            compressedVideo: null,
            views: 0,
            likes: 0,
            shareCount: 0,
            reportCount: 0,
            userRef: doc(db, COLLECTIONS.users, uid),
            createdAt: serverTimestamp(),
          },
    );
  }

  /** Does nothing while there is no record. */
  async change(fields: DocumentData): Promise<void> {
    await this.#write((exists) => (exists ? fields : null));
  }

  async #write(fieldsFor: (exists: boolean) => DocumentData | null): Promise<void> {
    let isOver = false;
    const write = runTransaction(db, async (transaction) => {
      const exists = (await transaction.get(this.record)).exists();
      if (isOver) throw new Error('too-late');
      const fields = fieldsFor(exists);
      if (!fields) return;
      if (exists) transaction.update(this.record, withReview(this.record, fields));
      else transaction.set(this.record, fields);
    });
    await withDeadline(write, WRITE_TIMEOUT_MS, 'deadline-exceeded').finally(() => {
      isOver = true;
    });
  }
}
