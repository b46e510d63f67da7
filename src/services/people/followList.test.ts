import { expect, test } from 'vitest';
import { ENTRY_RULES, followListIds } from './followList';

// biome-ignore format: it reads as a table
test.each([
  // stored list                           follow lists   friends        stories
  [['ana', { id: 'bo' }, { uid: 'ana' }],  ['ana', 'bo'], ['ana', 'bo'], ['ana', 'bo']],
  [[' ana '],                              ['ana'],       [],            ['ana']],
  [['/users/ana/'],                        [],            [],            ['ana']],
  [[{ path: 'users/ana' }],                ['ana'],       [],            []],
  [[{ id: 'bo', path: 'users/ana' }],      ['ana'],       ['bo'],        ['bo']],
  [[{ id: '', uid: 7 }],                   ['7'],         ['7'],         ['7']],
  [[null, 3, '', '..', { id: {} }, 'bo'],  ['bo'],        ['bo'],        ['bo']],
  ['ana',                                  [],            [],            []],
])('%j', (list, ...expected) => {
  const { followLists, friends, stories } = ENTRY_RULES;
  expect([followLists, friends, stories].map((rule) => followListIds(list, rule))).toEqual(expected);
});
