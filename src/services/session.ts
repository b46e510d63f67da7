import { onAuthStateChanged } from 'firebase/auth';
import { useSyncExternalStore } from 'react';
import { uiText } from '@/i18n/uiText';
import { auth } from '@/shell/backend/firebase';
import { RecentCache } from '@/state/RecentCache';
import { Store } from '@/state/Store';

/** To be asked after each wait: what one person began must never end in the name of another. */
export function requireSameUser(uid: string): void {
  if (auth.currentUser?.uid !== uid) throw new Error('session-changed');
}

/** The signed-in person. The failure is a sentence that screens show. */
export function requireSignedIn(): string {
  const uid = auth.currentUser?.uid;
  if (!uid) throw new Error(uiText('Usuario no autenticado'));
  return uid;
}

const currentUid = () => auth.currentUser?.uid ?? null;
const onSessionChange = (listener: () => void) => onAuthStateChanged(auth, listener);

/** Who is signed in; null for nobody. */
export function useUid(): string | null {
  return useSyncExternalStore(onSessionChange, currentUid, currentUid);
}

/** Who is signed in, once that is known: an address may open a page before the last session is restored. */
export async function restoredUid(): Promise<string | null> {
  await auth.authStateReady();
  return currentUid();
}

/** Calls back whenever somebody else is signed in than before, or nobody any more. For things kept in memory. */
export function onUserChange(listener: () => void): void {
  let last = auth.currentUser?.uid;
  onAuthStateChanged(auth, (user) => {
    if (last !== undefined && user?.uid !== last) listener();
    last = user?.uid;
  });
}

/** A store that goes back to `empty` when the user changes, so that nobody sees what the former one left. */
export function userStore<T>(empty: T): Store<T> {
  const store = new Store(empty);
  onUserChange(() => store.set(empty));
  return store;
}

/** A cache that is emptied when the user changes. */
export function userCache<T>(limit: number, lifetimeMs?: number): RecentCache<T> {
  const cache = new RecentCache<T>(limit, lifetimeMs);
  onUserChange(() => cache.clear());
  return cache;
}
