import { useCallback, useMemo, useState } from 'react';
import { eachOnce } from '@/services/content/contentOrder';
import { categoryForTab } from '@/services/content/contentTabs';
import { usePagedLoad } from '@/services/data/usePagedLoad';
import { type ExternalContentPage, getExternalContent } from '@/services/external/contentApi';
import { getPeerTubeShortPage, isPeerTube } from '@/services/external/peerTubeShorts';
import { filterSafetyContent } from '@/services/safety/safetyFilter';
import { useSafetyPreferences } from '@/services/safety/useSafetyPreferences';
import { useUid } from '@/services/session';

export const CONTENT_FAILED = 'No se pudo cargar el contenido. Intenta actualizar.';

const NO_PAGES: readonly ExternalContentPage[] = [];

/** The videos of external providers for a tab, page by page. The tab "Korvex" has none and sends no request. */
export function useExternalContent(tab = 'Para ti', subcategory?: string | null, query?: string, source = 'all') {
  const enabled = useUid() !== null && tab !== 'Korvex';
  const search = query || searchFor(subcategory);
  // A refresh empties the list first, which a new key does.
  const [refreshes, setRefreshes] = useState(0);
  const refresh = useCallback(() => setRefreshes((count) => count + 1), []);

  const readPage = async (cursor: string | undefined, signal: AbortSignal) => {
    const page = await (tab === 'Shorts'
      ? getPeerTubeShortPage(cursor ?? null)
      : getExternalContent({ category: categoryForTab(tab), source, query: search, cursor, signal }));
    // The load holds whole pages, because each one also tells the status of the providers.
    return { items: [page], next: page.hasMore ? page.nextCursor : null };
  };
  const { load } = usePagedLoad(['external content', tab, search, source, refreshes], readPage, { enabled });
  const ready = load.state === 'ready' ? load : undefined;
  const pages = ready?.items ?? NO_PAGES;

  const safety = useSafetyPreferences();
  const content = useMemo(() => {
    const isWanted = (entry: { source?: string }) => tab === 'Shorts' || !isPeerTube(entry);
    return {
      items: filterSafetyContent(eachOnce(pages.flatMap(({ items }) => items)).filter(isWanted), safety),
      providers: pages.at(-1)?.providers.filter(isWanted) ?? [],
    };
  }, [pages, tab, safety]);

  const moreFailed = ready?.next === 'error';
  return {
    ...content,
    loading: enabled && load.state === 'loading',
    loadingMore: ready?.next === 'loading',
    error: load.state === 'error' || moreFailed ? CONTENT_FAILED : null,
    moreFailed,
    hasMore: ready?.more !== undefined,
    loadMore: ready?.more ?? nothing,
    refresh,
  };
}

/** The search words for a subcategory. "viral" and "popular" are no topics, so they have none. */
function searchFor(subcategory?: string | null): string {
  return !subcategory || subcategory === 'viral' || subcategory === 'popular' ? '' : subcategory.replace(/-/g, ' ');
}

function nothing(): void {}
