import { countOf } from '@/records/fields';
import { millisOf } from '@/records/storedTime';

export type SortMode = 'recent' | 'views' | 'trending';

interface Sortable {
  id: string;
  views?: unknown;
  createdAt?: unknown;
}

/** Under "trending", of two videos whose views are this close the newer one comes first. */
const CLOSE_VIEWS = 50;

const byViews = (a: Sortable, b: Sortable) => countOf(b.views) - countOf(a.views);
const byTime = (a: Sortable, b: Sortable) => millisOf(b.createdAt) - millisOf(a.createdAt);

const ORDERS: Record<SortMode, (a: Sortable, b: Sortable) => number> = {
  recent: byTime,
  views: byViews,
  trending: (a, b) => (Math.abs(byViews(a, b)) > CLOSE_VIEWS ? byViews(a, b) : byTime(a, b)),
};

export function sortDiscoverVideos<T extends Sortable>(items: readonly T[], mode: SortMode): T[] {
  return [...items].sort(ORDERS[mode]);
}
