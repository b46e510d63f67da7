import { readKey, removeKey, writeKey } from '@/platform/device/keyValueStore';
import { logFailure } from '@/platform/errorCode';
import { fieldsOf, listOf } from '@/records/fields';
import { normalizeSearchText } from '@/records/searchText';

export interface RecentSearchEntry {
  /** When it was submitted, in milliseconds. */
  id: string;
  text: string;
}

const KEY = '@korvex_recent_searches';
const MOST_ENTRIES = 10;

/** The searches made on this device, newest first. Empty when they can't be read. */
export async function loadRecentSearches(): Promise<readonly RecentSearchEntry[]> {
  try {
    const stored: unknown = JSON.parse((await readKey(KEY)) ?? '[]');
    return listOf(stored).filter(isEntry).slice(0, MOST_ENTRIES);
  } catch (error) {
    logFailure('LOAD RECENT SEARCHES', error);
    return [];
  }
}

function isEntry(value: unknown): value is RecentSearchEntry {
  const { id, text } = fieldsOf(value);
  return typeof id === 'string' && typeof text === 'string' && text.trim() !== '';
}

export function saveRecentSearches(entries: readonly RecentSearchEntry[]): void {
  if (entries.length === 0) removeKey(KEY).catch((error: unknown) => logFailure('CLEAR RECENT SEARCHES', error));
  else writeKey(KEY, JSON.stringify(entries)).catch((error: unknown) => logFailure('SAVE RECENT SEARCHES', error));
}

/** The text goes to the top, in place of an entry that differs from it only in case or accents. */
export function withRecentSearch(entries: readonly RecentSearchEntry[], text: string): RecentSearchEntry[] {
  const others = entries.filter((entry) => normalizeSearchText(entry.text) !== normalizeSearchText(text));
  return [{ id: String(Date.now()), text }, ...others].slice(0, MOST_ENTRIES);
}
