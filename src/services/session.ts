import { onAuthStateChanged } from 'firebase/auth';
import { useSyncExternalStore } from 'react';
import { uiText } from '@/i18n/uiText';
import { auth } from '@/shell/backend/firebase';
import { RecentCache } from '@/state/RecentCache';
import { Store } from '@/state/Store';
import { userChanges } from '@/state/userChanges';

/** Throws when the user has changed. Call it after an `await`, so that work never finishes under another account. */
export function requireSameUser(uid: string): void {
  if (auth.currentUser?.uid !== uid) throw new Error('session-changed');
}

/** The user's uid. Without a user it throws a message that screens can show. */
export function requireSignedIn(): string {
  const uid = auth.currentUser?.uid;
  if (!uid) throw new Error(uiText('Usuario no autenticado'));
  return uid;
}

const currentUid = () => auth.currentUser?.uid ?? null;
const onSessionChange = (listener: () => void) => onAuthStateChanged(auth, listener);

/** The user's uid, or null when signed out. */
export function useUid(): string | null {
  return useSyncExternalStore(onSessionChange, currentUid, currentUid);
}

/** The user's uid once the stored session is restored. A link or a reload can open a page before that. */
export async function restoredUid(): Promise<string | null> {
  await auth.authStateReady();
  return currentUid();
}

/** Calls back when the user signs out or another one signs in. For clearing data kept in memory. */
export function onUserChange(listener: () => void): void {
  let last = auth.currentUser?.uid;
  onAuthStateChanged(auth, (user) => {
    if (last !== undefined && user?.uid !== last) listener();
    last = user?.uid;
  });
}

onUserChange(() => userChanges.set(userChanges.get() + 1));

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
