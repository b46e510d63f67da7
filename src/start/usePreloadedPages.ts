import { useEffect } from 'react';

/** Lets the feed render before the code of other pages is fetched. */
const FETCH_AFTER_MS = 1500;

const fetchPages = () => Promise.all([import('@/video-detail/VideoDetailV2'), import('@/profiles/page/ProfileScreen')]);

/** Fetches the code of the video page and of the profile ahead of the first press on a card. */
export function usePreloadedPages(started: boolean): void {
  useEffect(() => {
    if (!started) return;
    // A failed fetch costs nothing: opening the page tries again.
    const timer = setTimeout(() => fetchPages().catch(() => undefined), FETCH_AFTER_MS);
    return () => clearTimeout(timer);
  }, [started]);
}
