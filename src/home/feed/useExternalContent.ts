import { useEffect, useMemo } from 'react';
import { filterSafetyContent } from '@/services/safety/safetyFilter';
import { useSafetyPreferences } from '@/services/safety/useSafetyPreferences';
import { useStore } from '@/state/Store';
import { ExternalPages, type ExternalState, NO_EXTERNAL } from './ExternalPages';

interface ExternalContent extends ExternalState {
  refresh: () => Promise<void>;
  loadMore: () => Promise<void>;
}

/** What outside providers have for a tab. The tab "Korvex" has none of it. */
export function useExternalContent(
  tab = 'Para ti',
  subcategory?: string | null,
  query?: string,
  source = 'all',
): ExternalContent {
  const pages = useMemo(
    () => new ExternalPages({ tab, subcategory, query, source }),
    [tab, subcategory, query, source],
  );
  const isInert = tab === 'Korvex';
  useEffect(() => (isInert ? undefined : pages.open()), [pages, isInert]);
  const state = useStore(pages);
  const safety = useSafetyPreferences();
  return useMemo(() => {
    const { refresh, loadMore } = pages;
    if (isInert) return { ...NO_EXTERNAL, refresh: nothing, loadMore: nothing };
    return { ...state, items: filterSafetyContent(state.items, safety), refresh, loadMore };
  }, [pages, state, safety, isInert]);
}

async function nothing(): Promise<void> {}
