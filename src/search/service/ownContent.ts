import { endAt, limit, type QueryConstraint, startAt } from 'firebase/firestore';
import { logFailure } from '@/platform/errorCode';
import { COLLECTIONS } from '@/records/collections';
import type { ContentCollection, ContentRecord } from '@/records/content';
import { listOf } from '@/records/fields';
import type { FieldName } from '@/records/kinds';
import { normalizeSearchText } from '@/records/searchText';
import { eachOnce } from '@/services/content/contentOrder';
import { orderBy, where } from '@/services/data/records';
import { readVisible } from '../readVisible';
import { attachUsers, formatPost, formatVideo, type SearchResultItem } from './searchResultItem';

/** What the app's own records gave for a normalised query. */
interface OwnHits {
  hits: SearchResultItem[];
  /** A query has failed, so there may be hits that are missing here. */
  incomplete: boolean;
}

export const HITS_PER_KIND = 20;
/** The indexes find only beginnings and whole words. When they give too little, so many new records are looked through. */
const SCAN_SIZE = 100;

export async function searchLocalVideos(q: string, signal?: AbortSignal): Promise<OwnHits> {
  const reader = new Reader(COLLECTIONS.videos);
  const indexed = await Promise.all([
    reader.read('searchVideosByTitle', beginsWith('searchTitle', q)),
    reader.read('searchVideosByCategory', beginsWith('searchCategory', q)),
    reader.read('searchVideosBySubcategory', beginsWith('searchSubcategory', q)),
    reader.read('searchVideosByKeyword', [where('searchKeywords', 'array-contains', q), ...newest(HITS_PER_KIND)]),
  ]);
  const records = eachOnce(indexed.flat());
  if (records.length < HITS_PER_KIND && !signal?.aborted) {
    const scanned = await reader.read('searchVideosFallback', newest(SCAN_SIZE));
    records.push(...scanned.filter((record) => someContains(videoTexts(record), q)));
  }
  return reader.finish(records.map(formatVideo));
}

export async function searchPosts(q: string, signal?: AbortSignal): Promise<OwnHits> {
  const reader = new Reader(COLLECTIONS.posts);
  const active = [where('status', '==', 'active'), where('deleted', '==', false)];
  const hits = (await reader.read('searchPostsIndexed', [...active, ...beginsWith('searchText', q)])).map(formatPost);
  if (hits.length < HITS_PER_KIND && !signal?.aborted) {
    const scanned = await reader.read('searchPostsFallback', [...active, ...newest(SCAN_SIZE)]);
    const withAuthors = await attachUsers(scanned.map(formatPost));
    hits.push(
      ...scanned.filter((record) => someContains(postTexts(record), q)).map(formatPost),
      ...withAuthors.filter(({ user }) => someContains([user?.name, user?.username], q)),
    );
  }
  return reader.finish(hits);
}

/** Runs the queries of one search in one collection. One that fails adds nothing, and the others still answer. */
class Reader {
  readonly #collection: ContentCollection;
  #incomplete = false;

  constructor(collection: ContentCollection) {
    this.#collection = collection;
  }

  async read(name: string, constraints: QueryConstraint[]): Promise<ContentRecord[]> {
    try {
      return await readVisible(this.#collection, ...constraints);
    } catch (error) {
      logFailure(name, error);
      this.#incomplete = true;
      return [];
    }
  }

  async finish(hits: SearchResultItem[]): Promise<OwnHits> {
    return { hits: await attachUsers(eachOnce(hits).slice(0, HITS_PER_KIND)), incomplete: this.#incomplete };
  }
}

function beginsWith(field: FieldName, q: string): QueryConstraint[] {
  return [orderBy(field), startAt(q), endAt(`${q}\uf8ff`), limit(HITS_PER_KIND)];
}

/** Without an order the first ids come first, and authors choose those. */
function newest(count: number): QueryConstraint[] {
  return [orderBy('createdAt', 'desc'), limit(count)];
}

function videoTexts(record: ContentRecord): unknown[] {
  const { title, description, category, subcategory } = formatVideo(record);
  const { searchCategory, searchSubcategory, searchKeywords } = record;
  return [title, description, category, subcategory, searchCategory, searchSubcategory, ...listOf(searchKeywords)];
}

function postTexts({ text, description, location, hashtags }: ContentRecord): unknown[] {
  return [text, description, location, ...listOf(hashtags)];
}

function someContains(texts: readonly unknown[], q: string): boolean {
  return texts.some((text) => normalizeSearchText(text).includes(q));
}
