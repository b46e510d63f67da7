import { normalizeSearchText } from '@/records/searchText';

const MOST_HASHTAGS = 30;

/** "#Fútbol" becomes "futbol". Nothing may be left, as of a tag in Greek letters. */
export function normalizeTag(value: string): string {
  return normalizeSearchText(value)
    .replace(/^#/, '')
    .replace(/[^a-z0-9_]/g, '');
}

/** The hashtags of a text as they are stored: "#" and the normalised tag, each once. */
export function extractHashtags(text: string): string[] {
  const tags = (text.match(/#[\p{L}\p{N}_]+/gu) ?? []).map(normalizeTag).filter(Boolean);
  return [...new Set(tags)].slice(0, MOST_HASHTAGS).map((tag) => `#${tag}`);
}
