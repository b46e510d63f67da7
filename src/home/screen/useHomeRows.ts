import { useMemo, useRef } from 'react';
import { isPhotoContent, isShortContent } from '@/services/content/contentKinds';
import type { HomeItem } from '@/widgets/video-card/homeItem';
import {
  addHomeDiscoveryRows,
  applyLiveSpotlight,
  buildHomeFeedRows,
  type HomeFeedRow,
  sameHomeFeedRow,
} from '../feed/homeRows';

interface RowOptions {
  tab: string;
  columns: 1 | 2;
  adsAllowed: boolean;
  /** A live match takes the carousel's place. */
  spotlight: boolean;
}

export function useHomeRows(items: readonly HomeItem[], { tab, columns, adsAllowed, spotlight }: RowOptions) {
  const shown = useRef<readonly HomeFeedRow[]>([]);
  return useMemo(() => {
    const videos = items.filter((item) => !isShortContent(item) && !isPhotoContent(item));
    const rows = addHomeDiscoveryRows(buildHomeFeedRows(videos, tab, columns, adsAllowed), items, tab);
    const drawn = applyLiveSpotlight(rows, spotlight, columns);
    // Keep the array's identity: a new one makes the list report its end again.
    if (!areSame(drawn, shown.current)) shown.current = drawn;
    return shown.current;
  }, [items, tab, columns, adsAllowed, spotlight]);
}

function areSame(rows: readonly HomeFeedRow[], others: readonly HomeFeedRow[]): boolean {
  return (
    rows.length === others.length &&
    rows.every((row, index) => {
      const other = others[index];
      return other !== undefined && sameHomeFeedRow(row, other);
    })
  );
}
