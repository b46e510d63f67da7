import { expect, test } from 'vitest';
import { getCategorySuggestion } from './categorySuggestion';
import { extractHashtags } from './hashtags';

const numbered = (count: number) => Array.from({ length: count }, (_, index) => `#t${index}`);

test.each([
  ['#Fútbol, #futbol y #FUTBOL', ['#futbol']],
  ['#año #Free_Fire #日本 #', ['#ano', '#free_fire']],
  ['##tag abc#otra # nada', ['#tag', '#otra']],
  [numbered(31).join(' '), numbered(30)],
])('the hashtags of %j', (text, tags) => expect(extractHashtags(text)).toEqual(tags));

test.each([
  [['#rap', '#hiphop', '#pop'], 'Música', 'Rap'],
  [['#trap', '#reggaeton', '#perreo'], 'Música', 'Reggaeton'],
  // One each: the order of the tags says nothing.
  [['#gta5', '#fortnite'], 'Gaming', 'Fortnite'],
])('%j belong to %s, %s', (tags, category, subcategory) => {
  expect(getCategorySuggestion(tags)).toEqual({ category, subcategory });
});

test('tags that nobody knows suggest nothing', () => {
  expect(getCategorySuggestion(['#free_fire', '#hola'])).toBeNull();
});
