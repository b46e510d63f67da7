/*
 * Checks how stored searches are read back and how a new one enters the list. The device's store
 * is mocked, so the reading tests decide what it returns.
 */
import { expect, test, vi } from 'vitest';
import { readKey } from '@/platform/device/keyValueStore';
import { loadRecentSearches, withRecentSearch } from './recentSearches';

vi.mock('@/platform/device/keyValueStore', () => ({ readKey: vi.fn() }));

// Broken JSON, a lone object and entries with a wrong or blank field are dropped without an error.
test.each([
  [null, []],
  ['{broken', []],
  ['{"id":"1","text":"a"}', []],
  ['[null,{"id":1,"text":"a"},{"id":"2","text":" "},{"id":"3"},{"id":"4","text":"b"}]', [{ id: '4', text: 'b' }]],
])('the stored value %s gives %j', async (stored, entries) => {
  vi.mocked(readKey).mockResolvedValue(stored);
  expect(await loadRecentSearches()).toEqual(entries);
});

test('a search replaces its look-alike, and the eleventh drops the oldest', () => {
  // Ten entries, so the list is already full: "z" pushes out "cafe", while "A" just replaces "a".
  const texts = [...'abcdefghi', 'cafe'];
  const entries = texts.map((text) => ({ id: text, text }));
  const after = (text: string) => withRecentSearch(entries, text).map((entry) => entry.text);
  expect(after('Café')).toEqual(['Café', ...'abcdefghi']);
  expect(after('A')).toEqual(['A', ...texts.slice(1)]);
  expect(after('z')).toEqual(['z', ...'abcdefghi']);
});
