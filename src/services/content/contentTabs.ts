/*
 * Decides whether an item belongs under a tab or a subcategory chip. A tab label is first mapped
 * to a category, which is then tested against the item's flags, numbers or normalised category
 * name. Subcategories are matched as words within the item's texts instead.
 */
import { numberOf, textOf } from '@/records/fields';
import { normalizeSearchText } from '@/records/searchText';
import type { ContentItem } from './contentItem';
import { isPhotoContent, isShortContent } from './contentKinds';

/** What the tabs of the home and discover screens ask the content API for. Any other label shows everything. */
const CATEGORY_OF_TAB: Readonly<Record<string, string>> = {
  'Para ti': 'all',
  Todo: 'all',
  Música: 'music',
  Gaming: 'gaming',
  Deportes: 'sports',
  Tendencias: 'trending',
  'En vivo': 'live',
  Clips: 'clips',
  Entretenimiento: 'entertainment',
  Tecnología: 'technology',
  Aprender: 'learning',
  Viajes: 'travel',
  Animales: 'animals',
};

/** How records name their category, normalised by `normalizeContent`. */
const NAMES_OF_CATEGORY: Readonly<Record<string, readonly string[]>> = {
  music: ['music', 'musica'],
  gaming: ['gaming', 'game', 'games', 'juego', 'juegos', 'videojuegos', 'videogames'],
  sports: ['sports', 'sport', 'deportes', 'deporte'],
  entertainment: ['entertainment', 'fun', 'humor', 'entretenimiento'],
  technology: ['technology', 'tech', 'tecnologia'],
  learning: ['learning', 'school', 'education', 'educacion', 'tutoriales'],
  travel: ['travel', 'viajes'],
  animals: ['animals', 'animales'],
};

const LONGEST_CLIP_SECONDS = 60;
const TRENDING_VIEWS = 100;

export function categoryForTab(label: string): string {
  return CATEGORY_OF_TAB[label] ?? 'all';
}

/** Normalises a text for comparison. Dashes and underscores become spaces. */
export function normalizeContent(value: unknown): string {
  return normalizeSearchText(value).replace(/[-_]/g, ' ').trim();
}

export function matchesContentTab(item: ContentItem, label: string): boolean {
  if (isPhotoContent(item)) return false;
  // Must come before the category lookup: "Shorts" has no entry there and would count as "all". It
  // also precedes the PeerTube check, so that PeerTube shorts appear under this tab and no other.
  if (label === 'Shorts') return isShortContent(item);
  if (textOf(item.id).startsWith('peertube:')) return false;
  const category = categoryForTab(label);
  switch (category) {
    case 'all':
      return true;
    case 'live':
      return item.isLive === true || item.kind === 'live';
    case 'clips':
      // Live items are left out even when their kind or duration would fit.
      return !item.isLive && (item.kind === 'clip' || isClipLength(numberOf(item.duration)));
    case 'trending':
      return item.trending === true || numberOf(item.views) >= TRENDING_VIEWS;
    default:
      // The whole normalised name must equal a listed one, so new names belong in the list in
      // lower case, without accents, dashes or underscores.
      return NAMES_OF_CATEGORY[category]?.includes(normalizeContent(item.category)) ?? false;
  }
}

/**
 * Zero is excluded, so an item with a duration of 0 isn't taken for a clip.
 */
function isClipLength(seconds: number): boolean {
  return seconds > 0 && seconds <= LONGEST_CLIP_SECONDS;
}

/** Whether every word of the label occurs in the item's subcategory, game, title or description. */
export function matchesSubcategory(item: ContentItem, label: string): boolean {
  const wanted = normalizeContent(label);
  // These labels don't narrow the list, so no text is compared.
  if (['', 'viral', 'popular'].includes(wanted)) return true;
  const { subcategory, gameName, title, description } = item;
  const text = normalizeContent([subcategory, gameName, title, description].map(textOf).join(' '));
  // Words match anywhere, also inside longer words, and in any order: "guitárra en-casa" becomes
  // "guitarra", "en" and "casa", which may come from different fields.
  return wanted.split(' ').every((word) => text.includes(word));
}
