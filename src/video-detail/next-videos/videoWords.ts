/*
 * Turns a video record into the normalized texts and word sets that the ranking compares. Records
 * name the same fact in different fields, so each text is taken from a list of candidate fields in
 * order of preference. Text is normalized before it is split into words or looked up among the
 * categories, as both steps expect that form.
 */
import { fieldsOf, firstPresent, firstPresentIn, listOf } from '@/records/fields';
import { TITLES } from '@/records/readers';
import { normalizeSearchText } from '@/records/searchText';
import type { VideoRecord } from '@/records/video';

/** What the choice of the next video reads of a record, made comparable: without accents, in lower case. */

const STOP_WORDS = new Set([
  ...['the', 'and', 'official', 'video', 'audio', 'lyrics', 'lyric', 'music', 'musica', 'song', 'full', 'album'],
  ...['mix', 'remix', 'ft', 'feat', 'featuring', 'con', 'de', 'la', 'el', 'los', 'las', 'un', 'una', 'y', 'en'],
  ...['para', 'del', 'top', 'hits'],
]);
const SHORTEST_WORD = 3;

/**
 * The first name in a row stands for the whole row: "juegos" becomes "gaming". Names must be
 * spelled as normalizeSearchText returns them, and a category found in no row is kept as it is.
 */
const CATEGORIES: readonly (readonly string[])[] = [
  ['musica', 'music'],
  ['gaming', 'game', 'games', 'juego', 'juegos'],
  ['deportes', 'sport', 'sports', 'deporte'],
  ['tendencias', 'trend', 'trending', 'tendencia'],
];

/**
 * Needs normalized text, since a capital or accented letter would split a word. "mix de salsa
 * 2024" gives "salsa" and "2024".
 */
function importantWords(...texts: readonly string[]): Set<string> {
  const words = texts
    .join(' ')
    .replace(/[^a-z0-9ñ]+/g, ' ')
    .split(' ');
  return new Set(words.filter((word) => word.length >= SHORTEST_WORD && !STOP_WORDS.has(word)));
}

function tagsOf({ tags, hashtags, keywords }: VideoRecord): string[] {
  // The fields aren't merged: the first that is neither null nor undefined wins, even when it is
  // empty.
  const given = tags ?? hashtags ?? keywords;
  // "#rock#pop" splits into an empty piece, "rock" and "pop"; the filter below drops the empty
  // one.
  const list = typeof given === 'string' ? given.split(/[,#|]/) : listOf(given);
  return list.map(normalizeSearchText).filter(Boolean);
}

/**
 * A text is empty when the record has none of its fields, and the ranking doesn't count two empty
 * texts as a match.
 */
export interface VideoWords {
  artist: string;
  creator: string;
  category: string;
  subcategory: string;
  tags: string[];
  titleWords: Set<string>;
  /**
   * Contains the title words too, so a shared title word counts here as well as towards the title
   * bonus.
   */
  words: Set<string>;
}

export function videoWords(video: VideoRecord): VideoWords {
  const read = (...values: unknown[]) => normalizeSearchText(firstPresent(...values));
  const { text, description, descripcion, caption } = video;
  const titleText = normalizeSearchText(firstPresentIn(video, TITLES.compared));
  const { artist, artista, artistName, artist_name, singer, cantante, musicArtist } = video;
  const artistText = read(artist, artista, artistName, artist_name, singer, cantante, musicArtist);
  const { display_name, displayName, username, creatorName, authorName } = video;
  const user = fieldsOf(video.user);
  const category = read(video.category, video.categoria, video.mainCategory);
  const { subcategory, subCategory, subcategoria, genre, genero, game, juego } = video;
  const tags = tagsOf(video);
  return {
    artist: artistText,
    creator: read(
      ...[display_name, displayName, username, creatorName, authorName],
      ...[user.display_name, user.displayName, user.username],
    ),
    category: CATEGORIES.find((names) => names.includes(category))?.[0] ?? category,
    subcategory: read(subcategory, subCategory, subcategoria, genre, genero, game, juego),
    tags,
    titleWords: importantWords(titleText),
    words: importantWords(titleText, read(description, descripcion, caption, text), artistText, ...tags),
  };
}
