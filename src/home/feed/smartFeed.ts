import { numberOf, textOf } from '@/records/fields';
import { normalizeSearchText } from '@/records/searchText';
import { millisOf } from '@/records/storedTime';

const SEED_LIFETIME = 600_000;
const HOUR = 3_600_000;
const UNKNOWN_AGE = 9999;
const MODULUS = 2_147_483_647;
const MOST_CHANCE = 35;

/** Points for a video that is at most so many hours old. */
const FRESHNESS = [
  [24, 120],
  [72, 80],
  [168, 45],
] as const;
const STALE = -20;

/** Points for at least so many views. */
const POPULARITY = [
  [10_000, 70],
  [1000, 50],
  [100, 30],
  [20, 10],
] as const;

const FAVOURITE = 90;
const VIEWED = -500;

const SAME_CATEGORY: ReadonlyMap<string, string> = new Map([
  ['musica', 'music'],
  ['sport', 'sports'],
  ['deporte', 'sports'],
  ['deportes', 'sports'],
]);

interface FeedItem {
  readonly id?: unknown;
  readonly videoHidden?: unknown;
  readonly createdAt?: unknown;
  readonly views?: unknown;
  readonly category?: unknown;
}

/** Seeds each video's random bonus. It is kept for a while, so that further pages rank like the first. */
let seed = Date.now();

export function refreshFeedSeed(): void {
  seed = Date.now();
}

/** Own videos in the order in which the home feed shows them. `keepIds` come first, as they stand. */
export function buildSmartFeed<T extends FeedItem>(
  items: readonly T[],
  favouriteCategory: string | null,
  viewedIds: readonly string[],
  keepIds: readonly string[] = [],
): (T & { id: string })[] {
  if (items.length === 0) return [];
  if (Date.now() - seed >= SEED_LIFETIME) refreshFeedSeed();

  const videos = new Map<string, T & { id: string }>();
  for (const item of items) {
    const id = textOf(item.id).trim();
    if (id && item.videoHidden !== true) videos.set(id, { ...item, id });
  }
  const kept = keepIds.flatMap((id) => videos.get(id) ?? []);
  const favourite = categoryOf(favouriteCategory);
  const ranked = [...videos.values()]
    .filter(({ id }) => !keepIds.includes(id))
    .map((video) => ({ video, createdAt: millisOf(video.createdAt), score: scoreOf(video, favourite, viewedIds) }))
    .sort((a, b) => b.score - a.score || b.createdAt - a.createdAt);
  return [...kept, ...ranked.map(({ video }) => video)];
}

function scoreOf(video: FeedItem & { id: string }, favourite: string, viewedIds: readonly string[]): number {
  const createdAt = millisOf(video.createdAt);
  const age = createdAt === 0 ? UNKNOWN_AGE : (Date.now() - createdAt) / HOUR;
  const views = numberOf(video.views);
  return (
    (FRESHNESS.find(([hours]) => age <= hours)?.[1] ?? STALE) +
    (favourite && favourite === categoryOf(video.category) ? FAVOURITE : 0) +
    (POPULARITY.find(([least]) => views >= least)?.[1] ?? 0) +
    (viewedIds.includes(video.id) ? VIEWED : 0) +
    chanceOf(video.id)
  );
}

function categoryOf(value: unknown): string {
  const category = normalizeSearchText(value);
  return SAME_CATEGORY.get(category) ?? category;
}

/** The same for an id as long as the seed stays: one step of the "minimal standard" generator. */
function chanceOf(id: string): number {
  let hash = seed;
  for (let index = 0; index < id.length; index += 1) hash = (hash * 31 + id.charCodeAt(index)) % MODULUS;
  const start = hash % MODULUS || MODULUS - 1;
  return ((((start * 16_807) % MODULUS) - 1) / (MODULUS - 1)) * MOST_CHANCE;
}
