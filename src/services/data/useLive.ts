import type { Query } from 'firebase/firestore';
import { useCallback, useEffect, useMemo, useState } from 'react';
import { logFailure } from '@/platform/errorCode';
import type { RecordIn } from '@/records/kinds';
import { isRecordId } from '@/records/recordId';
import { LOADING, type Load, listIn, type ValueLoad } from '@/state/load';
import { useRetryOnReconnection } from '@/state/reconnection';
import { useLatest } from '@/state/useLatest';
import { useUid } from '../session';
import type { LoadKey } from './queryClient';
import type { Stored } from './readRecord';
import { recordAt, type TopLevel } from './records';
import { refusedAsMissing } from './refused';
import { watchQuery, watchRecord } from './watch';

type Subscribe<T> = (deliver: (value: T) => void, fail: (error: unknown) => void, uid: string) => () => void;

/**
 * The latest value of any listener. It starts once somebody is signed in, and anew when the key or the user changes.
 * A null key leaves it loading. While `paused` it doesn't listen and keeps its value: tabs stay mounted out of sight.
 */
export function useLive<T>(key: LoadKey | null, subscribe: Subscribe<T>, { paused = false } = {}): ValueLoad<T> {
  const uid = useUid();
  const [attempt, setAttempt] = useState(0);
  const [answer, setAnswer] = useState<{ wanted: string; load: ValueLoad<T> }>();
  const retry = useCallback(() => setAttempt((count) => count + 1), []);
  const latest = useLatest(subscribe);
  const name = key?.[0];
  const wanted = JSON.stringify([key, uid, attempt]);

  useEffect(() => {
    if (name === undefined || !uid || paused) return;
    return latest.current(
      (value) => setAnswer({ wanted, load: { state: 'ready', value } }),
      (error) => {
        logFailure(name.toUpperCase(), error);
        setAnswer({ wanted, load: { state: 'error', error, retry } });
      },
      uid,
    );
  }, [name, uid, wanted, paused, retry]);

  const load = answer?.wanted === wanted ? answer.load : LOADING;
  useRetryOnReconnection(load.state === 'error', retry);
  return load;
}

/** A record as it changes. Null when there is none, when the id isn't a valid one, and when the user may not read it. */
export function useLiveRecord<Name extends TopLevel>(collection: Name, id: unknown): ValueLoad<RecordIn<Name> | null> {
  return useLive([collection, isRecordId(id) && id], (deliver, fail) => {
    if (!isRecordId(id)) {
      deliver(null);
      return () => {};
    }
    return watchRecord(recordAt(collection, id), deliver, refusedAsMissing(deliver, fail));
  });
}

/** The records of a query as they change. The key names everything that the query depends on but the user. */
export function useLiveQuery<Fields>(
  key: LoadKey | null,
  queryFor: (uid: string) => Query<Fields>,
  { paused = false } = {},
): Load<Stored<Fields>> {
  const load = useLive<Stored<Fields>[]>(key, (deliver, fail, uid) => watchQuery(queryFor(uid), deliver, fail), {
    paused,
  });
  return useMemo(() => listIn(load, (records) => records), [load]);
}
