import { useMemo } from 'react';
import { useExternalContent } from '@/home/feed/useExternalContent';
import { combineContent } from '@/services/content/contentOrder';
import { matchesContentTab } from '@/services/content/contentTabs';
import { useLoad } from '@/services/data/useLoad';
import type { ExternalContentItem } from '@/services/external/contentApi';
import { useSafeLoad } from '@/services/safety/useSafeLoad';
import { type Load, loadedValue } from '@/state/load';
import { type SortMode, sortDiscoverVideos } from './discoverOrder';
import { type DiscoverVideoItem, getDiscoverVideos } from './discoverVideos';

export type DiscoverItem = DiscoverVideoItem | ExternalContentItem;

/** Own videos, which are read once, mixed with the outside content of the tab. */
export function useDiscover(tab: string, sort: SortMode) {
  const own = useLoad(['discover'], getDiscoverVideos, { log: 'DISCOVER LOAD' });
  const external = useExternalContent(tab);

  const load = useMemo((): Load<DiscoverItem> => {
    if (own.load.state === 'loading') return own.load;
    const combined = combineContent<DiscoverItem>(loadedValue(own.load) ?? [], external.items);
    const items = combined.filter((item) => matchesContentTab(item, tab));
    if (items.length === 0 && own.load.state === 'error') return own.load;
    return { state: 'ready', items: sortDiscoverVideos(items, sort) };
  }, [own.load, external.items, tab, sort]);

  const refresh = () => {
    external.refresh();
    return own.refresh();
  };
  return { load: useSafeLoad(load), external, refresh };
}
