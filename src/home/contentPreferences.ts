import { onAuthStateChanged } from 'firebase/auth';
import { useEffect } from 'react';
import { readKey, writeKey } from '@/platform/device/keyValueStore';
import { auth } from '@/shell/backend/firebase';
import { Store, useStore } from '@/state/Store';

/** What the signed-in person wants to see less of. Kept on this device only. */
interface ContentPreferences {
  uid: string | null;
  /** The stored choice is known. */
  ready: boolean;
  lessFootball: boolean;
  /** A change is being stored. */
  busy: boolean;
}

const KEY = 'korvex.content-preferences.v1.';

const preferences = new Store<ContentPreferences>({ uid: null, ready: false, lessFootball: false, busy: false });
let isStarted = false;
/** Grows with every sign-in and sign-out: what belongs to an earlier one is dropped. */
let generation = 0;

function startContentPreferences(): void {
  if (isStarted) return;
  isStarted = true;
  onAuthStateChanged(auth, async (user) => {
    generation += 1;
    const mine = generation;
    preferences.update({ uid: user?.uid ?? null, ready: !user, lessFootball: false, busy: false });
    if (!user) return;
    const lessFootball = await readChoice(user.uid).catch(() => false);
    if (mine === generation) preferences.update({ ready: true, lessFootball });
  });
}

async function readChoice(uid: string): Promise<boolean> {
  const stored: { lessFootball?: unknown } | null = JSON.parse((await readKey(KEY + uid)) ?? 'null');
  return stored?.lessFootball === true;
}

export function useContentPreferences(): ContentPreferences {
  useEffect(startContentPreferences, []);
  return useStore(preferences);
}

/** A second change while one is being stored is not taken. */
export async function setLessFootball(lessFootball: boolean): Promise<void> {
  const { uid, ready, busy } = preferences.get();
  if (!uid || !ready || uid !== auth.currentUser?.uid) throw new Error('session-not-ready');
  if (busy) return;
  const mine = generation;
  preferences.update({ busy: true });
  try {
    await writeKey(KEY + uid, JSON.stringify({ lessFootball }));
    if (mine !== generation) throw new Error('session-changed');
    preferences.update({ lessFootball });
  } finally {
    if (mine === generation) preferences.update({ busy: false });
  }
}
