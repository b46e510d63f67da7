import { isRecordId } from '@/records/recordId';

const MOST_ENTRIES = 500;

export interface SafetyLists {
  blockedUsers: readonly string[];
  /** Without the "youtube:" before them. */
  hiddenYouTubeVideos: readonly string[];
  hiddenYouTubeChannels: readonly string[];
  /** Own videos that the person doesn't want to see. */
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

/** One list as it is stored, whatever stands there. */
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
