/*
 * Searches the Apple Music catalogue through the content server, reads its charts and single
 * songs, and puts together what plays after a song. Requests go through `ask`, which refuses while
 * the catalogue is switched off. The answers are then read step by step as unknown data: `songsIn`
 * finds the entries, and `itemsOf` drops the unusable and repeated ones and converts the rest with
 * `toAppleMusicItem`. Searches and charts share the bounds that `songLimit` sets.
 */
import { uiText } from '@/i18n/uiText';
import { isSecureMediaAddress } from '@/platform/media/mediaAddress';
import { countOf, fieldsOf, isFields, listOf, textOf } from '@/records/fields';
import { eachOnce } from '../content/contentOrder';
import { apiClient, environment } from './contentApi';
import { ApiError } from './httpClient';

/** A song of the outside catalogue. */
export interface MusicItem {
  id: string;
  /**
   * The same value as `id`, without a provider's name in front.
   */
  externalId: string;
  source: 'apple-music';
  type: 'music';
  title: string;
  creatorName: string;
  artist: string;
  albumName: string;
  /**
   * The first genre that isn't the general "Music"; `subcategory` repeats it.
   */
  genre: string | null;
  category: 'music';
  subcategory: string | null;
  /**
   * This and the other pictures are null when the catalogue gives no address or one that isn't
   * accepted. `thumbnail` has the same size, 600.
   */
  artwork: string | null;
  thumbnail: string | null;
  artwork150: string | null;
  artwork480: string | null;
  artwork1000: string | null;
  /** In seconds, with fractions. */
  duration: number;
  releaseDate: string | null;
  /**
   * Repeats `releaseDate`, as `externalUrl` repeats `permalink`.
   */
  publishedAt: string | null;
  permalink: string | null;
  externalUrl: string | null;
  canUseNativePlayer: false;
  playbackUri: null;
}

/**
 * The form that is expected of an entry. Only its being an object is checked, so every field may
 * be missing.
 */
interface Song {
  id?: unknown;
  attributes?: {
    name?: string;
    artistName?: string;
    albumName?: string;
    genreNames?: string[];
    artwork?: { url?: string };
    durationInMillis?: number;
    releaseDate?: string;
    url?: string;
  };
}

const USUAL_LIMIT = 20;
/**
 * The upper bound for what one request asks for and also for the length of a queue.
 */
const MOST_SONGS = 25;
const QUEUE_LENGTH = 15;

export async function searchAppleMusic(text: string, limit?: number): Promise<MusicItem[]> {
  const wanted = text.trim();
  // Returns before `ask`, so a blank search field causes no error even while the catalogue is
  // switched off.
  if (!wanted) return [];
  const answer = await ask('search', { limit: String(songLimit(limit)), q: wanted });
  return itemsOf(songsIn(answer, 'results', 'songs', 'data'));
}

export async function getAppleMusicCharts(limit?: number): Promise<MusicItem[]> {
  const most = songLimit(limit);
  // The answer holds several charts, each with its own `data`, which are joined into one list
  // below.
  const charts = listIn(await ask('charts', { limit: String(most) }), 'results', 'songs');
  // Cut only after nameless and repeated songs are gone; cutting first could return fewer songs
  // than there are.
  return itemsOf(charts.flatMap((chart) => songsIn(chart, 'data'))).slice(0, most);
}

/** Null when the catalogue has no such song. */
export async function getAppleMusicTrack(id: string): Promise<MusicItem | null> {
  const trackId = id.trim();
  // Digits alone need no escaping in the path below. Anything else can't be a song's number and
  // costs no request.
  if (!/^\d+$/.test(trackId)) return null;
  try {
    // An entry without a name is dropped by `itemsOf`, so it gives null as well.
    return itemsOf(songsIn(await ask(`songs/${trackId}`), 'data'))[0] ?? null;
  } catch (error) {
    // Other failures, such as 503 or a catalogue that is switched off, are thrown on, because they
    // say nothing about the song.
    if (error instanceof ApiError && error.status === 404) return null;
    throw error;
  }
}

export function getAppleMusicBestArtwork(song?: MusicItem | null): string | null {
  return song?.artwork1000 ?? song?.thumbnail ?? null;
}

interface QueueRequest {
  currentTrack?: MusicItem | null;
  currentTrackId?: string;
  artist?: string;
  limit?: number;
}

/** What plays after a song: more of its artist, then the charts. */
export async function getAppleMusicQueue(request: QueueRequest): Promise<MusicItem[]> {
  // The defaults fill in only what is undefined, so an id or artist given in the request goes
  // before that of `currentTrack`.
  const { currentTrack, currentTrackId = currentTrack?.id, artist = currentTrack?.artist } = request;
  const length = songLimit(request.limit ?? QUEUE_LENGTH);
  const isNext = ({ id }: MusicItem) => id !== currentTrackId;
  // Asks for the most songs whatever the length, because the current song and repeated ones drop
  // out.
  const byArtist = artist ? (await searchAppleMusic(artist, MOST_SONGS)).filter(isNext) : [];
  // The charts cost a second request, made only when the artist's songs don't fill the queue. With
  // 24 songs a queue of 15 needs none, but one of 25 does.
  const charts = byArtist.length < length ? await getAppleMusicCharts(MOST_SONGS) : [];
  // The filter is needed again for the charts, which may hold the current song, and `eachOnce`
  // removes those that the search already found.
  return eachOnce([...byArtist, ...charts].filter(isNext)).slice(0, length);
}

async function ask(path: string, fields: Record<string, string> = {}): Promise<unknown> {
  // Read at each call, so switching the catalogue on or off takes effect at once. Status 0 tells
  // that nothing was sent.
  if (!environment.appleMusicEnabled || !environment.apiBaseUrl) {
    throw new ApiError(uiText('Apple Music pendiente de configurar.'), 0, 'NOT_CONFIGURED');
  }
  // Escapes the search text; `path` is inserted as it is, so callers must pass only what is fit
  // for an address.
  const query = new URLSearchParams({ storefront: environment.appleMusicStorefront, ...fields });
  return apiClient.request(`/v1/music/${path}?${query}`);
}

function songLimit(wanted = USUAL_LIMIT): number {
  // `||` catches NaN and also 0 after rounding, so 0.5 gives 20 and not 1. A negative number isn't
  // caught and is raised to 1: -3 gives 1, and 40 gives 25.
  return Math.min(MOST_SONGS, Math.max(1, Math.floor(wanted) || USUAL_LIMIT));
}

/** The list at the end of a path through an answer; empty when there is none. */
function listIn(answer: unknown, ...path: string[]): readonly unknown[] {
  // Each name leads one level deeper, so "results", "songs" reads `answer.results.songs`.
  // `fieldsOf` stands before each step because any level may be missing.
  return listOf(path.reduce<unknown>((value, name) => fieldsOf(value)[name], answer));
}

function songsIn(answer: unknown, ...path: string[]): Song[] {
  // Entries that aren't objects go here, since `itemsOf` takes `id` and `attributes` from each one
  // and would fail on null.
  return listIn(answer, ...path).filter(isFields);
}

function itemsOf(songs: readonly Song[]): MusicItem[] {
  // A song without an id couldn't be looked up or told from others, and one without a name
  // couldn't be shown. They are removed before the conversion, which would accept them.
  return eachOnce(songs.filter(({ id, attributes }) => id && attributes?.name).map(toAppleMusicItem));
}

/**
 * Fills in whatever is missing, so that it also works for a song without attributes. It doesn't
 * drop anything; that is left to `itemsOf`.
 */
export function toAppleMusicItem({ id, attributes = {} }: Song): MusicItem {
  const { name, artistName, albumName, genreNames, durationInMillis, releaseDate = null, url = null } = attributes;
  const genre = genreNames?.find((candidate) => candidate !== 'Music') ?? null;
  const artworkAt = (size: number) => artworkAddress(attributes.artwork?.url, size);
  return {
    id: textOf(id),
    externalId: textOf(id),
    source: 'apple-music',
    type: 'music',
    title: name ?? '',
    creatorName: artistName ?? '',
    artist: artistName ?? '',
    albumName: albumName ?? '',
    genre,
    category: 'music',
    subcategory: genre,
    artwork: artworkAt(600),
    thumbnail: artworkAt(600),
    artwork150: artworkAt(150),
    artwork480: artworkAt(480),
    artwork1000: artworkAt(1000),
    duration: countOf(durationInMillis) / 1000,
    releaseDate,
    publishedAt: releaseDate,
    permalink: url,
    externalUrl: url,
    canUseNativePlayer: false,
    playbackUri: null,
  };
}

function artworkAddress(template: unknown, size: number): string | null {
  const address = textOf(template)
    .replace(/\{[wh]\}/g, String(size))
    .replace(/\{f\}/g, 'jpg');
  // Checked after the replacement, on the very address that will be loaded.
  return isSecureMediaAddress(address) ? address : null;
}
