import { useCallback, useEffect, useRef } from 'react';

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
  const { videos, loading, loadingMore, hasMore, loadMore } = feed;
  const isReady = hasMore && !loading && !loadingMore;
  const filled = useRef('');
  const asked = useRef('');
  const hasScrolled = useRef(false);
  const isAtEnd = useRef(false);

  useEffect(() => {
    if (!isReady || count >= enough || filled.current === key) return;
    filled.current = key;
    void loadMore();
  }, [isReady, count, enough, key, loadMore]);

  const askForMore = useCallback(() => {
    const place = `${key} ${videos.length}`;
    if (!isReady || !hasScrolled.current || !isAtEnd.current || asked.current === place) return;
    asked.current = place;
    void loadMore();
  }, [isReady, key, videos.length, loadMore]);

  const reachEnd = useCallback(() => {
    isAtEnd.current = true;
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
    isAtEnd.current = false;
  }, [forget]);

  return { reachEnd, scroll, forget, startOver };
}
