import type { ContentRecord } from '@/records/content';
import { firstDisplayImage } from '@/records/displayImage';
import { countOf, firstPresent, firstPresentIn, listOf } from '@/records/fields';
import { COVERS, coverOf, TITLES } from '@/records/readers';
import type { ExternalContentItem } from '@/services/external/contentApi';
import type { MusicItem } from '@/services/external/musicCatalogue';
import { readPeople } from '@/services/people/people';
import { contentOwnerId } from '@/services/safety/safetyFilter';

interface SearchAuthor {
  name: string;
  username?: string;
}

/** One hit of a search: an own or outside video, a post or a song. Its texts are trimmed. */
export interface SearchResultItem {
  id: string;
  type: 'video' | 'post' | 'music';
  /** The provider, for what isn't the app's own. */
  source?: string;
  title: string;
  description?: string;
  thumbnail?: string;
  views?: number;
  category?: string;
  subcategory?: string;
  /** The author of an own video or post. */
  userId?: string;
  user?: SearchAuthor;
  artist?: string;
  genre?: string;
  /** Of a song, in seconds. */
  duration?: number;
}

/** An own video as a hit of the search. Lists of the home screen have their own `formatVideo`. */
export function formatVideo(record: ContentRecord): SearchResultItem {
  return {
    id: record.id,
    type: 'video',
    title: firstPresentIn(record, TITLES.published),
    description: firstPresent(record.description),
    thumbnail: coverOf(record, COVERS.search),
    views: countOf(record.views),
    category: firstPresent(record.category, record.categoria),
    subcategory: firstPresent(record.subcategory, record.subCategory, record.subcategoria),
    userId: contentOwnerId(record),
  };
}

export function formatPost(record: ContentRecord): SearchResultItem {
  return {
    id: record.id,
    type: 'post',
    title: firstPresent(record.text),
    description: firstPresent(record.description, record.text),
    thumbnail: firstDisplayImage(listOf(record.images)[0], record.videoThumbnail),
    category: firstPresent(record.category),
    subcategory: firstPresent(record.subcategory),
    userId: contentOwnerId(record),
  };
}

export function formatMusic(song: MusicItem): SearchResultItem {
  const { id, type, source, title, artist, genre, duration } = song;
  const thumbnail = firstDisplayImage(song.artwork480, song.artwork1000, song.artwork150, song.thumbnail);
  return { id, type, source, title: title.trim(), thumbnail, artist: artist.trim(), genre: genre?.trim(), duration };
}

/** Keeps the item's own fields too: the safety filter and the choice of its page read them. */
export function formatExternal(item: ExternalContentItem): SearchResultItem {
  return {
    ...item,
    type: 'video',
    title: firstPresent(item.title),
    thumbnail: firstDisplayImage(item.thumbnail),
    views: countOf(item.views),
    user: { name: firstPresent(item.creatorName) },
  };
}

/** A hit whose author can't be read stays, without a `user`. */
export async function attachUsers(hits: readonly SearchResultItem[]): Promise<SearchResultItem[]> {
  const authors = await readPeople(hits.map(({ userId = '' }) => userId));
  return hits.map((hit, index) => ({ ...hit, user: authors[index] ?? undefined }));
}

/** A video and a post may have the same id. */
export function hitKey({ type, id }: SearchResultItem): string {
  return `${type}-${id}`;
}
