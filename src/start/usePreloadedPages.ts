import { useEffect } from 'react';
import { untilIdle } from '@/platform/device/idle';

/** Lets the feed arrive before the code of other pages is fetched. */
const FETCH_AFTER_MS = 1500;

const PAGES = [
  () => import('@/video-detail/VideoDetailV2'),
  () => import('@/profiles/page/ProfileScreen'),
  () => import('@/community/CommunityScreen'),
];

async function fetchPages(): Promise<void> {
  for (const fetchPage of PAGES) await untilIdle().then<unknown>(fetchPage);
}

/** Fetches the code of the video page, the profile and the community tab ahead of the first press. */
export function usePreloadedPages(started: boolean): void {
  useEffect(() => {
    if (!started) return;
    // A failed fetch costs nothing: opening the page tries again.
    const timer = setTimeout(() => fetchPages().catch(() => undefined), FETCH_AFTER_MS);
    return () => clearTimeout(timer);
  }, [started]);
}
