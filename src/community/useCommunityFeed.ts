import { useFocusEffect } from 'expo-router';
import { useCallback, useRef, useState } from 'react';
import { errorCode } from '@/platform/errorCode';
import { type CommunityFeedItem, getCommunityFeed } from '@/services/communityFeed/communityFeed';
import type { PostAuthor } from '@/services/posts/post';
import { getPostUser } from '@/services/posts/readPosts';
import { contentOwnerId } from '@/services/safety/safetyFilter';
import { useSafetyPreferences } from '@/services/safety/useSafetyPreferences';
import type { Load } from '@/shell/lists/load';
import { type FeedEntry, feedEntry } from './feedEntry';

export function useCommunityFeed(): { load: Load<FeedEntry>; refresh: () => Promise<void> } {
  const { uid } = useSafetyPreferences();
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
  const authors = await authorsOfVideos(items);
  return items.map((item) => feedEntry(item, authors));
}

/** Posts bring their author along, videos don't. */
async function authorsOfVideos(items: readonly CommunityFeedItem[]): Promise<Map<string, PostAuthor>> {
  const known = new Map(
    items.flatMap((item) => (item.feedType === 'post' && item.user ? [[item.user.uid, item.user]] : [])),
  );
  const missing = new Set(items.map(contentOwnerId).filter((uid) => !known.has(uid)));
  for (const author of await Promise.all([...missing].map(getPostUser))) {
    if (author) known.set(author.uid, author);
  }
  return known;
}
