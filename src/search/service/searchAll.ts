import { logFailure } from '@/platform/errorCode';
import { normalizeSearchText } from '@/records/searchText';
import { combineContent } from '@/services/content/contentOrder';
import { environment, getExternalContent } from '@/services/external/contentApi';
import { searchAppleMusic } from '@/services/external/musicCatalogue';
import { HITS_PER_KIND, searchLocalVideos, searchPosts } from './ownContent';
import { formatExternal, formatMusic, type SearchResultItem } from './searchResultItem';

type Hits = readonly SearchResultItem[];

/** The hits have passed the audience test, but not the safety filter. */
export interface SearchResults {
  videos: Hits;
  music: Hits;
  posts: Hits;
  all: Hits;
  /** A phrase, when the catalogue has failed. */
  musicError: string | null;
  /** Nothing was found, and not because there is nothing: the backend didn't answer. */
  failed: boolean;
}

export const NO_RESULTS: SearchResults = { videos: [], music: [], posts: [], all: [], musicError: null, failed: false };

const MUSIC_NOTICE = 'Apple Music no está disponible ahora. Intenta actualizar la búsqueda.';

/** Asks every source at once. It never rejects: a source that fails adds nothing. An abort saves the scans. */
export async function searchAll(query: string, signal?: AbortSignal): Promise<SearchResults> {
  const q = normalizeSearchText(query);
  if (!q) return NO_RESULTS;
  const [ownVideos, external, posts, songs] = await Promise.all([
    searchLocalVideos(q, signal),
    searchExternalVideos(query, signal),
    searchPosts(q, signal),
    searchMusic(query),
  ]);
  const videos = combineContent(ownVideos.hits, external).slice(0, HITS_PER_KIND);
  const music = songs ?? [];
  const all = [...videos, ...music, ...posts.hits];
  const failed = all.length === 0 && (ownVideos.incomplete || posts.incomplete);
  return { videos, music, posts: posts.hits, all, musicError: songs ? null : MUSIC_NOTICE, failed };
}

async function searchExternalVideos(query: string, signal?: AbortSignal): Promise<Hits> {
  try {
    return (await getExternalContent({ query, signal })).items.map(formatExternal);
  } catch (error) {
    if (!signal?.aborted) logFailure('searchExternalVideos', error);
    return [];
  }
}

/** Null when the catalogue fails. */
async function searchMusic(query: string): Promise<Hits | null> {
  if (!environment.appleMusicEnabled) return [];
  try {
    return (await searchAppleMusic(query, HITS_PER_KIND)).slice(0, HITS_PER_KIND).map(formatMusic);
  } catch (error) {
    logFailure('searchMusic', error);
    return null;
  }
}
