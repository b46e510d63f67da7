/*
 * Turns a flat list of feed items into typed rows for the home list and reshapes them in later
 * passes. The tab and the column count choose the base layout; one pass then adds discovery rails
 * and another splits the hero into plain rows for live football. Both passes return the very array
 * they got when they don't apply. The rail pass looks for the hero row: once the hero is split up,
 * shorts and music go to the end, and music may repeat the hero's videos. Nothing is kept between
 * calls, so row ids and the identity of items are what connect one build with the next.
 */
import { isShortContent } from '@/services/content/contentKinds';
import { eachOnce } from '@/services/content/contentOrder';
import { matchesContentTab } from '@/services/content/contentTabs';
import type { HomeItem } from '@/widgets/video-card/homeItem';

type DiscoverySection = 'shorts' | 'music' | 'sports' | 'clips';

/** One row of the home list. An item keeps its row's id, so that the list can keep its cell. */
export type HomeFeedRow =
  | { id: string; kind: 'hero'; videos: readonly HomeItem[] }
  | { id: string; kind: 'video'; video: HomeItem; position: number }
  | { id: string; kind: 'video-pair'; videos: readonly HomeItem[]; position: number }
  | { id: string; kind: 'ad' }
  | { id: string; kind: 'creators' }
  | { id: string; kind: 'discover'; videos: readonly HomeItem[] }
  | { id: string; kind: 'discovery'; section: DiscoverySection; videos: readonly HomeItem[] };

const HERO_SIZE = 5;
const KORVEX_ADS_EVERY = 6;
/**
 * Counts videos in one column but pairs in two, where an ad therefore follows every sixth video.
 */
const ADS_EVERY = 3;

export function buildHomeFeedRows(
  items: readonly HomeItem[],
  tab: string,
  columns: 1 | 2 = 1,
  adsAllowed = true,
): HomeFeedRow[] {
  // Has to come before the layout: positions, ad intervals and row ids all build on a list without
  // duplicates.
  const list = eachOnce(items);
  if (tab === 'Korvex') return korvexRows(list, columns, adsAllowed);
  return columns === 2 ? pairRows(list, tab, adsAllowed) : singleRows(list, tab, adsAllowed);
}

/**
 * The hero takes up to five videos and the rest follow in chunks of one or two. Ads count from
 * behind the hero and need a video after them. In two columns the first ad follows the pair 10 and
 * 11, since 11 - 5 = 6, and gets the id "ad:10".
 */
function korvexRows(list: readonly HomeItem[], columns: 1 | 2, adsAllowed: boolean): HomeFeedRow[] {
  const hero = list.slice(0, HERO_SIZE);
  const rows = heroRow(hero);
  for (let start = hero.length; start < list.length; start += columns) {
    const chunk = list.slice(start, start + columns);
    rows.push(videoRow(chunk, start + 1, columns));
    const end = start + chunk.length;
    const sinceHero = end - hero.length;
    if (adsAllowed && end < list.length && sinceHero % KORVEX_ADS_EVERY === 0) rows.push(adAfter(chunk));
  }
  return rows;
}

/**
 * Ad intervals count the hero's videos too, so in "Para ti" the first ad stands behind video 6,
 * the first one below the hero. Other tabs have no hero and get it behind video 3.
 */
function singleRows(list: readonly HomeItem[], tab: string, adsAllowed: boolean): HomeFeedRow[] {
  const isForYou = tab === 'Para ti';
  const hero = isForYou ? list.slice(0, HERO_SIZE) : [];
  // The ninth video, or the last one of a shorter list, so that a short feed with videos below the
  // hero still gets its discover row.
  const discoverAt = Math.min(8, list.length - 1);
  const rows = heroRow(hero);
  for (const [offset, video] of list.slice(hero.length).entries()) {
    const index = hero.length + offset;
    rows.push(videoRow([video], index + 1, 1));
    if (adsAllowed && (index + 1) % ADS_EVERY === 0) rows.push(adAfter([video]));
    if (isForYou && offset === 0) rows.push({ id: 'section:creators', kind: 'creators' });
    // Videos from below the hero come first and the hero's fill up the rest: a list of 20 gives 6
    // to 10, a list of 6 gives 6, 1, 2, 3, 4.
    if (isForYou && index === discoverAt) rows.push(discoverRow([...list.slice(hero.length, 10), ...hero]));
  }
  return rows;
}

/**
 * This layout has no hero, even in "Para ti". The creators need a second pair, so at least three
 * videos, and the discover row a fourth, so at least seven.
 */
function pairRows(list: readonly HomeItem[], tab: string, adsAllowed: boolean): HomeFeedRow[] {
  const isForYou = tab === 'Para ti';
  const rows: HomeFeedRow[] = [];
  for (let start = 0; start < list.length; start += 2) {
    const pair = list.slice(start, start + 2);
    const count = start / 2 + 1;
    rows.push(videoRow(pair, start + 1, 2));
    if (adsAllowed && count % ADS_EVERY === 0) rows.push(adAfter(pair));
    if (isForYou && count === 2) rows.push({ id: 'section:creators', kind: 'creators' });
    if (isForYou && count === 4) rows.push(discoverRow(list));
  }
  return rows;
}

function heroRow(videos: readonly HomeItem[]): HomeFeedRow[] {
  return videos.length > 0 ? [{ id: 'section:hero', kind: 'hero', videos }] : [];
}

function discoverRow(videos: readonly HomeItem[]): HomeFeedRow {
  return { id: 'section:discover', kind: 'discover', videos: videos.slice(0, 5) };
}

function adAfter([first]: readonly HomeItem[]): HomeFeedRow {
  return { id: `ad:${first?.id}`, kind: 'ad' };
}

/**
 * In two columns a single leftover video still becomes a pair row, holding one item. The prefix
 * keeps the ids of spotlight rows apart from those of ordinary ones.
 */
function videoRow(videos: readonly HomeItem[], position: number, columns: 1 | 2, prefix = ''): HomeFeedRow {
  const [video] = videos;
  if (columns === 2 || !video) return { id: `${prefix}pair:${video?.id}`, kind: 'video-pair', videos, position };
  return { id: `${prefix}video:${video.id}`, kind: 'video', video, position };
}

/** Puts the discovery rails between the rows, filled from everything that the tab shows. */
export function addHomeDiscoveryRows(
  rows: readonly HomeFeedRow[],
  pool: readonly HomeItem[],
  tab: string,
): readonly HomeFeedRow[] {
  if (tab !== 'Para ti' && tab !== 'Korvex') return rows;
  const missing = discoverySections(eachOnce(pool), rows);
  const take = (...sections: DiscoverySection[]): HomeFeedRow[] =>
    sections.flatMap((section) => {
      const videos = missing.get(section) ?? [];
      // Taking a section removes it, so the repeated calls below place each rail at most once.
      missing.delete(section);
      return videos.length > 0 ? [{ id: `section:discovery:${section}`, kind: 'discovery', section, videos }] : [];
    });

  let videosSoFar = 0;
  const result = rows.flatMap((row): HomeFeedRow[] => {
    if (row.kind === 'hero') return [row, ...take('shorts', 'music')];
    if (row.kind !== 'video' && row.kind !== 'video-pair') return [row];
    // Videos in the hero don't count. Sports follows the second video below it and clips the
    // fourth, which in two columns means the first and the second full pair.
    videosSoFar += row.kind === 'video' ? 1 : row.videos.length;
    return [row, ...(videosSoFar >= 2 ? take('sports') : []), ...(videosSoFar >= 4 ? take('clips') : [])];
  });
  // Rails that found no place go to the end. That covers short lists, and shorts and music in a
  // layout without a hero.
  return [...result, ...take('shorts', 'music', 'sports', 'clips')];
}

function discoverySections(
  pool: readonly HomeItem[],
  rows: readonly HomeFeedRow[],
): Map<DiscoverySection, readonly HomeItem[]> {
  // Only the music rail leaves out what the hero shows; the other rails may repeat it.
  const inHero = new Set(rows.flatMap((row) => (row.kind === 'hero' ? row.videos.map(({ id }) => id) : [])));
  const long = pool.filter((item) => !isShortContent(item));
  const isMusic = (item: HomeItem) => matchesContentTab(item, 'Música') || ('type' in item && item.type === 'music');
  const isClip = (item: HomeItem) => !matchesContentTab(item, 'En vivo') && matchesContentTab(item, 'Clips');
  return new Map([
    ['shorts', pool.filter((item) => matchesContentTab(item, 'Shorts')).slice(0, 4)],
    ['music', long.filter((item) => !inHero.has(item.id) && isMusic(item)).slice(0, 5)],
    ['sports', long.filter((item) => matchesContentTab(item, 'Deportes')).slice(0, 4)],
    ['clips', long.filter(isClip).slice(0, 4)],
  ]);
}

/** While live football takes the place of the hero, its videos stand in plain rows. */
export function applyLiveSpotlight(
  rows: readonly HomeFeedRow[],
  spotlight: boolean,
  columns: 1 | 2 = 1,
): readonly HomeFeedRow[] {
  if (!spotlight) return rows;
  return rows.flatMap((row) => {
    if (row.kind !== 'hero') return [row];
    // Five videos in two columns start rows at 0, 2 and 4, and the last row holds one video.
    const starts = row.videos.flatMap((_, index) => (index % columns === 0 ? [index] : []));
    return starts.map((start) => videoRow(row.videos.slice(start, start + columns), start + 1, columns, 'live-'));
  });
}

/** Whether the row is the carousel or holds cards of the feed. The others are rails and ads. */
export function holdsFeedVideos({ kind }: HomeFeedRow): boolean {
  return kind === 'hero' || kind === 'video' || kind === 'video-pair';
}

/** Whether both show the same. Items are compared by identity: rows built anew over the same ones aren't drawn again. */
export function sameHomeFeedRow(a: HomeFeedRow, b: HomeFeedRow): boolean {
  if (a === b) return true;
  if (a.id !== b.id || a.kind !== b.kind) return false;
  // A video that moved needs a new drawing even if its record is the same, because the row carries
  // its position.
  if ('position' in a && 'position' in b && a.position !== b.position) return false;
  const [ours, theirs] = [itemsOf(a), itemsOf(b)];
  return ours.length === theirs.length && ours.every((item, index) => item === theirs[index]);
}

/**
 * Ads and creators hold no items, so two such rows are the same once id and kind match.
 */
function itemsOf(row: HomeFeedRow): readonly HomeItem[] {
  if (row.kind === 'video') return [row.video];
  return 'videos' in row ? row.videos : [];
}
