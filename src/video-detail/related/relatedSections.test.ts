/*
 * Checks the order, titles and sizes of the related rows in one table. Each case lists videos, the
 * first being the current one, and the expected rows written as title and count.
 */
import { expect, test } from 'vitest';
import { relatedSections } from './relatedSections';

/**
 * The first case expects the preferred order of the "gaming" key, so it also checks that "Juegos"
 * is brought to that key.
 */
const gaming = (subcategory: string) => ({ category: 'Juegos', subcategory });

test.each([
  [
    'own subcategory, preferred ones, the rest',
    [gaming('warzone'), ...['among us', 'minecraft', 'fortnite', 'Call of Duty Warzone'].map(gaming)],
    ['Warzone 1', 'Fortnite 1', 'Minecraft 1', 'Among Us 1'],
  ],
  [
    'spellings share a row',
    [{}, ...['Fútbol', 'soccer', 'freefire', 'Free Fire', 'gta'].map(gaming)],
    ['Fútbol 2', 'Free Fire 2', 'GTA 1'],
  ],
  [
    'another category is left out, none stays',
    [gaming(''), { category: 'music', subcategory: 'pop' }, {}],
    ['Recomendados 1'],
  ],
  [
    'only other categories',
    [gaming(''), { category: 'music', subcategory: 'pop' }, { category: 'sports' }],
    ['Recomendados 2'],
  ],
  ['a subcategory named like a built-in property', [{}, gaming('constructor')], ['Constructor 1']],
  ['nothing but hidden videos', [gaming('gta'), { ...gaming('gta'), videoHidden: true }], []],
])('%s', (_, videos, rows) => {
  // Ids follow the position, so v0 is the current video and isn't counted in any row.
  const sections = relatedSections(
    videos.map((video, index) => ({ ...video, id: `v${index}` })),
    'v0',
  );
  expect(sections.map(({ title, items }) => `${title} ${items.length}`)).toEqual(rows);
});
