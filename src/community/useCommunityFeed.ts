import { useFocusEffect } from 'expo-router';
import { useCallback, useRef, useState } from 'react';
import { errorCode } from '@/platform/errorCode';
import { getCommunityFeed } from '@/services/communityFeed/communityFeed';
import { readPerson } from '@/services/people/people';
import { contentOwnerId } from '@/services/safety/safetyFilter';
import { useUid } from '@/services/session';
import type { Load } from '@/state/load';
import { type FeedEntry, feedEntry } from './feedEntry';

export function useCommunityFeed(): { load: Load<FeedEntry>; refresh: () => Promise<void> } {
  const uid = useUid();
  const [load, setLoad] = useState<Load<FeedEntry>>({ state: 'loading' });
  const latest = useRef(0);

  const refresh = useCallback(async () => {
    latest.current += 1;
    const turn = latest.current;
    try {
      const items = await readEntries();
      if (turn === latest.current) setLoad({ state: 'ready', items });
    } catch (error) {
      console.warn('GET COMMUNITY FEED ERROR:', errorCode(error));
      // What is on screen stays there.
      if (turn === latest.current)
        setLoad((load) => (load.state === 'ready' ? load : { state: 'error', retry: refresh }));
    }
  }, []);

  useFocusEffect(
    useCallback(() => {
      // After a reload the page is there before the session is.
      if (uid) void refresh();
      return () => {
        latest.current += 1;
      };
    }, [uid, refresh]),
  );

  return { load, refresh };
}

async function readEntries(): Promise<FeedEntry[]> {
  const items = await getCommunityFeed();
  return Promise.all(items.map(async (item) => feedEntry(item, await readPerson(contentOwnerId(item)))));
}
