import {
  type DocumentReference,
  type DocumentSnapshot,
  onSnapshot,
  type Query,
  snapshotEqual,
} from 'firebase/firestore';
import { readPastCache, recordOf, type Stored } from './readRecord';

/*
 * Listeners on the database. The SDK first answers from its cache, which is empty after every start: "missing" and
 * "no records" count only once the server has said so. Each function returns the function that stops it.
 */

/** Without an answer by then the wait fails with "deadline-exceeded". The listener stays, and may still deliver. */
const FIRST_ANSWER_MS = 15_000;

type OnFailure = (error: unknown) => void;

function watch<T>(
  listen: (deliver: (value: T) => void, fail: OnFailure) => () => void,
  onValue: (value: T) => void,
  onFailure: OnFailure,
) {
  const timer = setTimeout(() => onFailure(new Error('deadline-exceeded')), FIRST_ANSWER_MS);
  const answered =
    <Value>(callback: (value: Value) => void) =>
    (value: Value) => {
      clearTimeout(timer);
      callback(value);
    };
  const stop = listen(answered(onValue), answered(onFailure));
  return () => {
    clearTimeout(timer);
    stop();
  };
}

/**
 * Delivers a record at every change, and null while there is none. `onReconnect` is called when the server answers
 * again after the cache had to.
 */
export function watchRecord<Fields>(
  reference: DocumentReference<Fields>,
  onRecord: (record: Stored<Fields> | null) => void,
  onFailure: OnFailure,
  onReconnect?: () => void,
): () => void {
  return watch(
    (deliver, fail) => {
      let turn = 0;
      let last: DocumentSnapshot<Fields> | undefined;
      const stop = onSnapshot(
        reference,
        { includeMetadataChanges: true },
        (snapshot) => {
          const mine = ++turn;
          // The same record comes again when the server confirms the cached one.
          const isRepeat = last !== undefined && snapshotEqual(last, snapshot);
          if (last?.metadata.fromCache && !snapshot.metadata.fromCache) onReconnect?.();
          last = snapshot;
          if (snapshot.exists()) return isRepeat ? undefined : deliver(recordOf(snapshot));
          if (snapshot.metadata.fromCache) return;
          isMissingOnServer(reference).then(
            (isMissing) => isMissing && mine === turn && deliver(null),
            (error: unknown) => mine === turn && fail(error),
          );
        },
        fail,
      );
      return () => {
        turn += 1;
        stop();
      };
    },
    onRecord,
    onFailure,
  );
}

export async function isMissingOnServer(reference: DocumentReference<unknown>): Promise<boolean> {
  return !(await readPastCache(reference)).exists();
}

/**
 * Delivers the records of a query at every change. A record that hasn't changed keeps its identity. A time that the
 * server has yet to set reads as the device's own, or as null with `serverTimestamps` "none".
 */
export function watchQuery<Fields>(
  source: Query<Fields>,
  onRecords: (records: Stored<Fields>[]) => void,
  onFailure: OnFailure,
  serverTimestamps: 'estimate' | 'none' = 'estimate',
): () => void {
  const known = new Map<string, Stored<Fields>>();
  let hasDelivered = false;
  return watch(
    (deliver, fail) =>
      onSnapshot(
        source,
        { includeMetadataChanges: true },
        (snapshot) => {
          const changes = snapshot.docChanges();
          for (const { type, doc } of changes) {
            if (type === 'removed') known.delete(doc.id);
            else known.set(doc.id, { ...doc.data({ serverTimestamps }), id: doc.id });
          }
          if (hasDelivered ? changes.length === 0 : snapshot.empty && snapshot.metadata.fromCache) return;
          hasDelivered = true;
          deliver(snapshot.docs.flatMap(({ id }) => known.get(id) ?? []));
        },
        fail,
      ),
    onRecords,
    onFailure,
  );
}
