/*
 * Checks the home rows through short text outlines, in which each row is its name and the ids of
 * its videos. Most cases build a layout from numbered items and then hand it to the step under
 * test: the rails, the live spotlight or the comparison of rows. An outline leaves out row ids and
 * positions, so the tests that depend on those look at the rows themselves.
 */
import { describe, expect, test } from 'vitest';
import type { HomeItem } from '@/widgets/video-card/homeItem';
import {
  addHomeDiscoveryRows,
  applyLiveSpotlight,
  buildHomeFeedRows,
  type HomeFeedRow,
  sameHomeFeedRow,
} from './homeRows';

/**
 * Each call makes new objects, even for equal ids. Tests that need the same records have to reuse
 * one list.
 */
function items(count: number, fields: object = {}): HomeItem[] {
  return Array.from({ length: count }, (_, index) => ({ id: String(index + 1), source: 'korvex', ...fields }));
}

/** "hero 1 2", "video 3", "ad" …: what stands where. */
function outline(rows: readonly HomeFeedRow[]): string[] {
  return rows.map((row) => {
    const name = row.kind === 'discovery' ? row.section : row.kind.replace('video-', '');
    const videos = row.kind === 'video' ? [row.video] : 'videos' in row ? row.videos : [];
    return [name, ...videos.map(({ id }) => id)].join(' ');
  });
}

describe('rows', () => {
  // With six items in "Para ti", the hero takes 1 to 5 and video 6 brings the ad, the creators and
  // the discover row all at once. Five items fill the hero alone, so none of those rows appear.
  test.each<[string, number, 1 | 2, boolean, string]>([
    ['Korvex', 3, 1, true, 'hero 1 2 3'],
    ['Gaming', 7, 1, true, 'video 1, video 2, video 3, ad, video 4, video 5, video 6, ad, video 7'],
    ['Gaming', 3, 1, false, 'video 1, video 2, video 3'],
    ['Para ti', 5, 1, true, 'hero 1 2 3 4 5'],
    ['Para ti', 6, 1, true, 'hero 1 2 3 4 5, video 6, ad, creators, discover 6 1 2 3 4'],
    ['Para ti', 9, 2, true, 'pair 1 2, pair 3 4, creators, pair 5 6, ad, pair 7 8, discover 1 2 3 4 5, pair 9'],
  ])('%s with %i items in %i columns', (tab, count, columns, ads, expected) =>
    expect(outline(buildHomeFeedRows(items(count), tab, columns, ads)).join(', ')).toBe(expected),
  );

  test('of the own tab have an ad after every sixth video, never at the end', () => {
    const adsOf = (count: number) =>
      buildHomeFeedRows(items(count), 'Korvex').flatMap((row) => (row.kind === 'ad' ? [row.id] : []));
    // Ads count from behind the hero: 5 + 6 = 11 and 5 + 12 = 17. With exactly 17 videos the
    // second ad would end the list, so it is left out.
    expect(adsOf(20)).toEqual(['ad:11', 'ad:17']);
    expect(adsOf(17)).toEqual(['ad:11']);
  });

  // Positions are given after duplicates and empty ids are gone, so they run 1, 2 without a gap.
  test('hold each item once, and none without an id', () => {
    const [first, second] = items(2);
    const rows = buildHomeFeedRows([first, { ...first }, { id: '' }, second] as HomeItem[], 'Gaming');
    expect(rows).toEqual([
      { id: 'video:1', kind: 'video', video: first, position: 1 },
      { id: 'video:2', kind: 'video', video: second, position: 2 },
    ]);
  });
});

describe('discovery rails', () => {
  const short = { id: 's', kind: 'short' };
  const song = { id: 'm', category: 'music' };
  const goal = { id: 'g', category: 'deportes' };
  const clip = { id: 'c', kind: 'clip' };
  const extra = [short, song, goal, clip] as HomeItem[];

  test('stand behind the hero and between the first videos', () => {
    const rows = buildHomeFeedRows(items(9), 'Para ti', 1, false);
    const withRails = outline(addHomeDiscoveryRows(rows, [...items(9), ...extra], 'Para ti'));
    // The discover row is filtered out because its place isn't the subject here. Rails survive the
    // filter, as the outline names them by their section.
    expect(withRails.filter((row) => !row.startsWith('discover'))).toEqual([
      ...['hero 1 2 3 4 5', 'shorts s', 'music m', 'video 6', 'creators'],
      ...['video 7', 'sports g', 'video 8', 'video 9', 'clips c'],
    ]);
    expect(addHomeDiscoveryRows(rows, extra, 'Gaming')).toBe(rows);
  });

  // All five songs are in the hero, which leaves the music rail empty, and an empty rail gives no
  // row.
  test('of music repeat nothing that the hero shows', () => {
    const music = items(5, { category: 'music' });
    expect(outline(addHomeDiscoveryRows(buildHomeFeedRows(music, 'Korvex'), music, 'Korvex'))).toEqual([
      'hero 1 2 3 4 5',
    ]);
  });
});

test('live football turns the hero into plain rows', () => {
  const rows = buildHomeFeedRows(items(5), 'Para ti');
  expect(applyLiveSpotlight(rows, false)).toBe(rows);
  const single = applyLiveSpotlight(rows, true);
  expect(single[4]).toMatchObject({ id: 'live-video:5', kind: 'video', position: 5 });
  expect(outline(applyLiveSpotlight(rows, true, 2))).toEqual(['pair 1 2', 'pair 3 4', 'pair 5']);
});

// Copying the list keeps its records, so the rows count as the same. A second items(6) has equal
// ids but other objects, which makes the video row differ.
test('rows are the same as long as they show the same records', () => {
  const list = items(6);
  const [hero, video] = buildHomeFeedRows(list, 'Korvex');
  const [sameHero, sameVideo] = buildHomeFeedRows([...list], 'Korvex');
  const [, otherVideo] = buildHomeFeedRows(items(6), 'Korvex');
  if (!hero || !video || !sameHero || !sameVideo || !otherVideo) throw new Error('There have to be two rows.');
  expect([sameHomeFeedRow(hero, sameHero), sameHomeFeedRow(video, sameVideo)]).toEqual([true, true]);
  expect([sameHomeFeedRow(video, otherVideo), sameHomeFeedRow(hero, video)]).toEqual([false, false]);
  expect(sameHomeFeedRow(video, { ...video, position: 9 } as HomeFeedRow)).toBe(false);
});
