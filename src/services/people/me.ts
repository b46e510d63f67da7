import { onAuthStateChanged } from 'firebase/auth';
import { useEffect } from 'react';
import { appActivity } from '@/platform/device/appLifecycle';
import { logFailure } from '@/platform/errorCode';
import { COLLECTIONS } from '@/records/collections';
import type { UserRecord } from '@/records/user';
import { auth } from '@/shell/backend/firebase';
import { LOADING, loadedValue, type ValueLoad } from '@/state/load';
import { announceReconnection } from '@/state/reconnection';
import { Store, useStore } from '@/state/Store';
import { recordAt } from '../data/records';
import { watchRecord } from '../data/watch';

/** The signed-in user's own record, kept up to date by one listener for the whole app. */
export const myRecord = new Store<ValueLoad<UserRecord | null>>(LOADING);

let isStarted = false;
let stop = () => {};

function listen(): void {
  stop();
  myRecord.set(LOADING);
  const uid = auth.currentUser?.uid;
  if (!uid) return;
  stop = watchRecord(
    recordAt(COLLECTIONS.users, uid),
    (value) => myRecord.set({ state: 'ready', value }),
    (error) => {
      logFailure('OWN RECORD', error);
      myRecord.set({ state: 'error', error, retry: listen });
    },
    // Not in the background, where a video page that loads at last would begin to sound.
    () => appActivity() === 'active' && announceReconnection(),
  );
}

/** Starts the listener, or starts it anew after a failure. */
export function watchMe(): void {
  if (!isStarted) onAuthStateChanged(auth, listen);
  else if (myRecord.get().state === 'error') listen();
  isStarted = true;
}

/** The own record as a load. Its value is null while the user has none. */
export function useMe(): ValueLoad<UserRecord | null> {
  useEffect(watchMe, []);
  return useStore(myRecord);
}

/** Renders again only when this part of the own record changes. `partOf` must not build a new object. */
export function useMyPart<Part>(partOf: (me: UserRecord | undefined) => Part): Part {
  useEffect(watchMe, []);
  return useStore(myRecord, (load) => partOf(loadedValue(load) ?? undefined));
}
