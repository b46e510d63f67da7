import { useMemo, useSyncExternalStore } from 'react';
import { onUserChange } from '@/services/session';

const MOST_VIDEOS = 50;

interface Viewed {
  /** Newest first. */
  readonly viewedVideoIds: readonly string[];
  readonly lastOpenedVideoId: string | null;
}

const NONE: Viewed = { viewedVideoIds: [], lastOpenedVideoId: null };

let viewed = NONE;
const listeners = new Set<() => void>();

onUserChange(clearViewedVideos);

function show(next: Viewed): void {
  viewed = next;
  for (const listener of listeners) listener();
}

export function markAsViewed(id: string): void {
  if (!id || id === viewed.lastOpenedVideoId) return;
  const others = viewed.viewedVideoIds.filter((other) => other !== id);
  show({ viewedVideoIds: [id, ...others].slice(0, MOST_VIDEOS), lastOpenedVideoId: id });
}

export function clearViewedVideos(): void {
  show(NONE);
}

export function viewedVideos(): Viewed {
  return viewed;
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/** What was opened since the app started: the home feed puts it last. */
export function useFeed() {
  const state = useSyncExternalStore(subscribe, viewedVideos, viewedVideos);
  return useMemo(() => ({ ...state, markAsViewed, clearViewedVideos }), [state]);
}
