/*
 * Checks which tabs an item stands under and which subcategory labels match its texts.
 */
import { expect, test } from 'vitest';
import type { ContentItem } from './contentItem';
import { matchesContentTab, matchesSubcategory } from './contentTabs';

const TABS = ['Para ti', 'Shorts', 'Música', 'Gaming', 'Tendencias', 'En vivo', 'Clips'];

// Expected tabs follow the order of `TABS`, since `filter` keeps it. Views stored as the text
// "150" still reach the trending threshold, 60 seconds is still a clip while 0 is not, and
// "Video-Juegos" becomes "video juegos", which isn't among the gaming names.
test.each<[ContentItem, string[]]>([
  [{ id: 'v' }, ['Para ti']],
  [{ id: 'v', shortFormat: 'photos', kind: 'short' }, []],
  [{ id: 'peertube:1', contentType: 'short' }, ['Shorts']],
  [{ id: 'v', category: 'Música', views: '150' }, ['Para ti', 'Música', 'Tendencias']],
  [{ id: 'v', category: 'Video-Juegos', duration: 0 }, ['Para ti']],
  [{ id: 'v', category: 'videogames', duration: 60 }, ['Para ti', 'Gaming', 'Clips']],
  [{ id: 'v', isLive: true, kind: 'clip', duration: 30 }, ['Para ti', 'En vivo']],
])('%j stands under %j', (item, tabs) => {
  expect(TABS.filter((tab) => matchesContentTab(item, tab))).toEqual(tabs);
});

test.each([
  ['', true],
  ['Popular', true],
  ['guitárra en-casa', true],
  ['guitarra calle', false],
])('the subcategory %j holds it: %j', (label, matches) => {
  const item = { title: 'Guitarra acústica', description: 'Lecciones en CASA', gameName: null };
  expect(matchesSubcategory(item, label)).toBe(matches);
});
