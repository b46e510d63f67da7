/*
 * Turns a typed query into at most eight short texts to offer. A full search supplies the hits,
 * the safety filter drops some of them, and the builder then picks the texts that contain the
 * query. The builder does no loading itself, so it can run on hits from elsewhere.
 */
import { firstPresent } from '@/records/fields';
import { normalizeSearchText } from '@/records/searchText';
import { filterSafetyContent } from '@/services/safety/safetyFilter';
import { searchAll } from './searchAll';
import type { SearchResultItem } from './searchResultItem';

export interface Suggestion {
  id: string;
  text: string;
}

const MOST_SUGGESTIONS = 8;

export async function getSearchSuggestions(query: string, signal?: AbortSignal): Promise<Suggestion[]> {
  const { all } = await searchAll(query, signal);
  return buildSearchSuggestions(query, filterSafetyContent(all));
}

/** The query as it was typed, then the texts of the hits that contain it. Texts that compare alike count once. */
export function buildSearchSuggestions(query: string, hits: readonly SearchResultItem[]): Suggestion[] {
  const q = normalizeSearchText(query);
  if (!q) return [];
  const texts = new Map<string, string>();
  for (const text of [query, ...hits.flatMap(textsOfHit)]) {
    const key = normalizeSearchText(text);
    // The first spelling wins: after typing "cafe", a hit titled "Café" adds nothing.
    if (key.includes(q) && !texts.has(key)) texts.set(key, firstPresent(text));
  }
  // The keys are unique within the map, and so are the ids.
  return [...texts].slice(0, MOST_SUGGESTIONS).map(([key, text], index) => ({ id: `${index}-${key}`, text }));
}

function textsOfHit({ title, category, subcategory, artist, genre, user }: SearchResultItem) {
  return [title, category, subcategory, artist, genre, user?.name, user?.username];
}
