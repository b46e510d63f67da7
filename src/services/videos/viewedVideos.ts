import { useMemo } from 'react';
import { Store, useStore } from '@/state/Store';
import { onUserChange } from '../session';

const MOST_VIDEOS = 50;

interface Viewed {
  /** Newest first. */
  readonly viewedVideoIds: readonly string[];
  readonly lastOpenedVideoId: string | null;
}

const NONE: Viewed = { viewedVideoIds: [], lastOpenedVideoId: null };

export const viewedVideos = new Store(NONE);

onUserChange(clearViewedVideos);

export function markAsViewed(id: string): void {
  const { viewedVideoIds, lastOpenedVideoId } = viewedVideos.get();
  if (!id || id === lastOpenedVideoId) return;
  const others = viewedVideoIds.filter((other) => other !== id);
  viewedVideos.set({ viewedVideoIds: [id, ...others].slice(0, MOST_VIDEOS), lastOpenedVideoId: id });
}

export function clearViewedVideos(): void {
  viewedVideos.set(NONE);
}

/** The videos already watched since the app started, not the feed itself. The home feed ranks them last. */
export function useFeed() {
  const state = useStore(viewedVideos);
  return useMemo(() => ({ ...state, markAsViewed, clearViewedVideos }), [state]);
}
