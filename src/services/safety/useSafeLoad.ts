import { useMemo } from 'react';
import { LOADING, type Load, mapLoad } from '@/state/load';
import type { ContentItem } from '../content/contentItem';
import { filterSafetyContent } from './safetyFilter';
import { useSafetyPreferences } from './useSafetyPreferences';

/** A list without what the user has hidden or blocked. It follows every change, and loads until those lists are known. */
export function useSafeLoad<T extends ContentItem>(load: Load<T>): Load<T> {
  const safety = useSafetyPreferences();
  const items = load.state === 'ready' ? load.items : undefined;
  // Apart from the load, so that the items keep their identity while a further page loads.
  const safeItems = useMemo(() => filterSafetyContent(items ?? [], safety), [items, safety]);
  return useMemo(() => (safety.ready ? mapLoad(load, () => safeItems) : LOADING), [load, safety.ready, safeItems]);
}
