import { useCallback, useEffect, useRef } from 'react';
import { useLatest } from '@/state/useLatest';

interface PagedFeed {
  loading: boolean;
  loadingMore: boolean;
  refreshing: boolean;
  moreFailed: boolean;
  hasMore: boolean;
  loadMore: () => void;
}

/** What the selected tab and subcategory show of the feed. */
interface Selection {
  key: string;
  rows: number;
  /** It has so few items that one more page is loaded without scrolling. */
  isSparse: boolean;
}

/** A tab that matches nothing must not read the whole feed. After this many pages the user has to scroll again. */
const MOST_EMPTY_PAGES = 5;

/**
 * Decides when the next page is requested: once for a sparse selection, when the user scrolls to the end, and after a
 * page that added no row. After a failure only `retry` does.
 */
export function useHomePaging(feed: PagedFeed, { key, rows, isSparse }: Selection) {
  const isReady = feed.hasMore && !feed.loading && !feed.loadingMore && !feed.refreshing && !feed.moreFailed;
  const latest = useLatest({ isReady, rows, loadMore: feed.loadMore });
  const filledKey = useRef('');
  const hasScrolled = useRef(false);
  /** The number of rows when the list last reported its end. */
  const rowsAtEnd = useRef(0);
  /** The number of rows when the running request was sent; null without one. */
  const rowsAtRequest = useRef<number | null>(null);
  const emptyPages = useRef(0);

  const request = useCallback(() => {
    rowsAtRequest.current = latest.current.rows;
    latest.current.loadMore();
  }, []);

  useEffect(() => {
    if (!isReady) return;
    emptyPages.current = rowsAtRequest.current === latest.current.rows ? emptyPages.current + 1 : 0;
    rowsAtRequest.current = null;
    if (emptyPages.current % MOST_EMPTY_PAGES !== 0) request();
  }, [isReady, request]);

  useEffect(() => {
    if (!isReady || !isSparse || filledKey.current === key) return;
    filledKey.current = key;
    if (rowsAtRequest.current === null) request();
  }, [isReady, isSparse, key, request]);

  const requestAtEnd = useCallback(() => {
    const { isReady, rows } = latest.current;
    if (isReady && hasScrolled.current && rowsAtEnd.current === rows && rowsAtRequest.current === null) request();
  }, [request]);
  const reachEnd = useCallback(() => {
    rowsAtEnd.current = latest.current.rows;
    requestAtEnd();
  }, [requestAtEnd]);
  /** A list that is too short to scroll reports its end only once, so an attempt to scroll counts too. */
  const scroll = useCallback(() => {
    hasScrolled.current = true;
    requestAtEnd();
  }, [requestAtEnd]);
  const forget = useCallback(() => {
    filledKey.current = '';
    rowsAtRequest.current = null;
  }, []);
  const startOver = useCallback(() => {
    forget();
    hasScrolled.current = false;
    rowsAtEnd.current = 0;
  }, [forget]);

  return { reachEnd, scroll, retry: request, forget, startOver };
}
