import { isKorvexContent } from '@/services/content/contentKinds';
import { matchesContentTab, matchesSubcategory } from '@/services/content/contentTabs';
import type { HomeItem } from '@/widgets/video-card/homeItem';

/** Subcategories of the trends that are tabs themselves. */
const TAB_OF_TREND: Readonly<Record<string, string>> = {
  musica: 'Música',
  gaming: 'Gaming',
  deportes: 'Deportes',
};

/** What a tab shows of everything that the feed has. */
export function visibleItems(items: readonly HomeItem[], tab: string, subcategory: string | null): HomeItem[] {
  const trend = tab === 'Tendencias' ? TAB_OF_TREND[subcategory ?? ''] : undefined;
  return items.filter(
    (item) =>
      (tab !== 'Korvex' || isKorvexContent(item)) &&
      matchesContentTab(item, tab) &&
      (trend ? matchesContentTab(item, trend) : !subcategory || matchesSubcategory(item, subcategory)),
  );
}
