import { textOf } from './fields.ts';

/** Normalises a text for search: no accents, lower case, trimmed. */
export function normalizeSearchText(value: unknown): string {
  return textOf(value)
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase()
    .trim();
}

/** Each text as a whole and word by word, without repeats. */
export function buildSearchKeywords(texts: readonly unknown[]): string[] {
  const phrases = texts.map(normalizeSearchText);
  return [...new Set(phrases.flatMap((phrase) => [phrase, ...phrase.split(/\s+/)]))].filter(Boolean);
}
