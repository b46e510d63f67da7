import { onAuthStateChanged } from 'firebase/auth';
import { useEffect } from 'react';
import { appActivity, onAppActivity } from '@/platform/device/appLifecycle';
import { readKey, writeKey } from '@/platform/device/keyValueStore';
import { auth } from '@/shell/backend/firebase';
import { Store, useStore } from '@/state/Store';
import { createFeaturedOpeningCycle, type FeaturedSlot } from './openingCycle';

interface FeaturedOpening {
  /** Changes with every opening and every user. */
  key: string;
  /** "video" until the stored counter has been read. */
  slot: FeaturedSlot;
}

const opening = new Store<FeaturedOpening>({ key: 'initial', slot: 'video' });
let isStarted = false;

function start(): void {
  if (isStarted) return;
  isStarted = true;
  const cycle = createFeaturedOpeningCycle({ read: readKey, write: writeKey });
  let isInBackground = appActivity() === 'background';
  let openings = 0;
  let owner: string | undefined;

  const load = async () => {
    if (!owner) return;
    const key = `${openings}:${owner}`;
    opening.set({ key, slot: 'video' });
    if (isInBackground) return;
    const slot = await cycle.get(owner);
    if (opening.get().key === key) opening.set({ key, slot });
  };

  onAuthStateChanged(auth, (user) => {
    const signedIn = user ? `user:${user.uid}` : 'guest';
    if (signedIn === owner) return;
    owner = signedIn;
    void load();
  });
  onAppActivity((activity) => {
    if (activity === 'background') isInBackground = true;
    if (activity !== 'active' || !isInBackground) return;
    isInBackground = false;
    openings += 1;
    cycle.nextOpening();
    void load();
  });
}

/** The current opening of the app: its start, or its last return from the background. */
export function useFeaturedOpening(): FeaturedOpening {
  useEffect(start, []);
  return useStore(opening);
}
