import { expect, test } from 'vitest';
import type { ExternalContentItem } from '@/services/external/contentApi';
import { visibleItems } from './visibleItems';

const ITEMS: ExternalContentItem[] = [
  { id: 'goal', source: 'korvex', category: 'Deportes', views: 500 },
  { id: 'song', source: 'korvex', category: 'Música', title: 'Bachata nueva', views: 500 },
  { id: 'quiet', source: 'korvex', category: 'Música', title: 'Salsa' },
  { id: 'youtube:race', source: 'youtube', category: 'sports' },
];

test.each([
  ['Para ti', null, ['goal', 'song', 'quiet', 'youtube:race']],
  ['Korvex', null, ['goal', 'song', 'quiet']],
  ['Música', '', ['song', 'quiet']],
  ['Música', 'bachata', ['song']],
  ['Tendencias', 'viral', ['goal', 'song']],
  ['Tendencias', 'deportes', ['goal']],
  ['Animales', null, []],
])('%s with the subcategory %j shows %j', (tab, subcategory, ids) => {
  expect(visibleItems(ITEMS, tab, subcategory).map(({ id }) => id)).toEqual(ids);
});
