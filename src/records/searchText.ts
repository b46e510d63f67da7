import { withoutPiledAccents } from './accents.ts';
import { textOf } from './fields.ts';
import { withoutHalves } from './names.ts';

/** Normalises a text for search: no accents, lower case, trimmed. */
export function normalizeSearchText(value: unknown): string {
  return withoutPiledAccents(textOf(value))
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase()
    .trim();
}

/** Nobody types a longer query, and in Korean each letter of a search field takes up to nine bytes. */
const LONGEST_PHRASE = 2000;
/** The length of all keywords together. With more, a record with a long text would have no room for edits. */
const MOST_LETTERS = 25_000;

/** A text as a search field holds it: normalised, and only its beginning if it is very long. */
export function searchPhrase(text: unknown): string {
  return withoutHalves(normalizeSearchText(text).slice(0, LONGEST_PHRASE));
}

/** Each text as a whole and word by word, without repeats. */
export function searchWords(texts: readonly unknown[]): string[] {
  const all = texts.flatMap((text) => [text, ...normalizeSearchText(text).split(/\s+/)]);
  return [...new Set(all.map(searchPhrase))].filter(Boolean);
}

/** The words of the texts that a record keeps for the search: all of them, unless the texts are very long. */
export function buildSearchKeywords(texts: readonly unknown[]): string[] {
  let length = 0;
  return searchWords(texts).filter((word) => {
    length += word.length;
    return length <= MOST_LETTERS;
  });
}
