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

/** The kinds of row that are rendered so far. Ads, rails and the carousel keep their places among the others. */
const DRAWN: readonly HomeFeedRow['kind'][] = ['video', 'video-pair'];

export function useHomeRows(items: readonly HomeItem[], tab: string, columns: 1 | 2): readonly HomeFeedRow[] {
  const shown = useRef<readonly HomeFeedRow[]>([]);
  return useMemo(() => {
    const videos = items.filter((item) => !isShortContent(item) && !isPhotoContent(item));
    const rows = addHomeDiscoveryRows(buildHomeFeedRows(videos, tab, columns, false), items, tab);
    // Without a carousel its videos would show nowhere.
    const drawn = applyLiveSpotlight(rows, true, columns).filter(({ kind }) => DRAWN.includes(kind));
    // Keep the array's identity: a new one makes the list report its end again.
    if (!areSame(drawn, shown.current)) shown.current = drawn;
    return shown.current;
  }, [items, tab, columns]);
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
