/*
 * Keeps the recent searches in a shared load and on the device. Each change sets the loaded value
 * first and then starts the write, without waiting for it.
 */
import { useMemo } from 'react';
import { useLoad } from '@/services/data/useLoad';
import { loadedValue } from '@/state/load';
import { loadRecentSearches, type RecentSearchEntry, saveRecentSearches, withRecentSearch } from './recentSearches';

export function useRecentSearches() {
  const { load, change } = useLoad(['recentSearches'], loadRecentSearches);
  const items = loadedValue(load);
  return useMemo(() => {
    const replace = (entries: readonly RecentSearchEntry[]) => {
      change(() => entries);
      saveRecentSearches(entries);
    };
    return {
      items: items ?? [],
      // Before the stored list is known, a write would lose it.
      add: (text: string) => items && replace(withRecentSearch(items, text)),
      remove: (id: string) => items && replace(items.filter((entry) => entry.id !== id)),
      // Allowed even before the list has loaded, as nothing of it is to be kept.
      clear: () => replace([]),
    };
  }, [items, change]);
}
