import { isRecordId } from '@/records/recordId';

const MOST_ENTRIES = 500;

export interface SafetyLists {
  blockedUsers: readonly string[];
  /** Without the "youtube:" prefix. */
  hiddenYouTubeVideos: readonly string[];
  hiddenYouTubeChannels: readonly string[];
  /** Korvex videos that the user has hidden. */
  hiddenVeskVideos: readonly string[];
}

export type SafetyList = keyof SafetyLists;

/** What the app hides from the signed-in person. Replaced at every change, never modified. */
export interface SafetyState extends SafetyLists {
  uid: string | null;
  /** False until the lists are known; nothing is shown until then. */
  ready: boolean;
}

export const NO_LISTS: SafetyLists = {
  blockedUsers: [],
  hiddenYouTubeVideos: [],
  hiddenYouTubeChannels: [],
  hiddenVeskVideos: [],
};

/** Reads a stored list of ids, dropping invalid and repeated ones. */
export function readList(stored: unknown): readonly string[] {
  return Array.isArray(stored) ? [...new Set(stored.filter(isRecordId))].slice(0, MOST_ENTRIES) : [];
}

export interface Membership {
  list: SafetyList;
  id: string;
  wanted: boolean;
}

export function withMembership(lists: SafetyLists, { list, id, wanted }: Membership): SafetyLists {
  const entries = lists[list];
  if (entries.includes(id) === wanted) return lists;
  return { ...lists, [list]: wanted ? [...entries, id] : entries.filter((entry) => entry !== id) };
}
