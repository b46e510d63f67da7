import { useCallback, useEffect, useRef } from 'react';
import { useLatest } from '@/state/useLatest';

interface PagedFeed {
  videos: readonly unknown[];
  loading: boolean;
  loadingMore: boolean;
  hasMore: boolean;
  loadMore: () => Promise<void>;
}

/** What is shown of the feed now. */
interface Selection {
  key: string;
  count: number;
  /** With fewer items than this, one more page comes by itself. */
  enough: number;
}

/** Asks for further pages: one by itself where little is shown, the others when the person scrolls to the end. */
export function useHomePaging(feed: PagedFeed, { key, count, enough }: Selection) {
  const { loading, loadingMore, hasMore, loadMore } = feed;
  const isReady = hasMore && !loading && !loadingMore;
  const filled = useRef('');
  const asked = useRef('');
  const hasScrolled = useRef(false);
  /** With how many items the list last came to its end. More of them move the end away. */
  const endedWith = useRef(-1);
  const latest = useLatest({ isReady, key, count, downloaded: feed.videos.length, loadMore });

  useEffect(() => {
    if (!isReady || count >= enough || filled.current === key) return;
    filled.current = key;
    void loadMore();
  }, [isReady, count, enough, key, loadMore]);

  const askForMore = useCallback(() => {
    const now = latest.current;
    const place = `${now.key} ${now.downloaded}`;
    if (!now.isReady || !hasScrolled.current || endedWith.current !== now.count || asked.current === place) return;
    asked.current = place;
    void now.loadMore();
  }, []);

  const reachEnd = useCallback(() => {
    endedWith.current = latest.current.count;
    askForMore();
  }, [askForMore]);
  /** A list that is too short to be scrolled never comes to its end again: trying to is enough. */
  const scroll = useCallback(() => {
    hasScrolled.current = true;
    askForMore();
  }, [askForMore]);
  const forget = useCallback(() => {
    filled.current = '';
    asked.current = '';
  }, []);
  const startOver = useCallback(() => {
    forget();
    hasScrolled.current = false;
    endedWith.current = -1;
  }, [forget]);

  return { reachEnd, scroll, forget, startOver };
}
