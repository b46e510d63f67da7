import { useEffect } from 'react';
import { untilIdle } from '@/platform/device/idle';

/** Lets the feed arrive before the code of other pages is fetched. */
const FETCH_AFTER_MS = 800;

export type FetchPage = () => Promise<unknown>;

async function fetchPages(pages: readonly FetchPage[]): Promise<void> {
  for (const fetchPage of pages) await untilIdle().then(fetchPage);
}

/** Fetches the code of some pages ahead of the first press. */
export function usePreloadedPages(started: boolean, pages: readonly FetchPage[]): void {
  useEffect(() => {
    if (!started) return;
    // A failed fetch costs nothing: opening the page tries again.
    const timer = setTimeout(() => fetchPages(pages).catch(() => undefined), FETCH_AFTER_MS);
    return () => clearTimeout(timer);
  }, [started, pages]);
}
