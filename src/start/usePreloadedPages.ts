import { useEffect } from 'react';

/** Lets the feed render before the code of the video page is fetched. */
const FETCH_AFTER_MS = 1500;

/** Fetches the code of the video page ahead of the first press on a card. */
export function usePreloadedPages(started: boolean): void {
  useEffect(() => {
    if (!started) return;
    // A failed fetch costs nothing: opening the page tries again.
    const timer = setTimeout(() => import('@/video-detail/VideoDetailV2').catch(() => undefined), FETCH_AFTER_MS);
    return () => clearTimeout(timer);
  }, [started]);
}
