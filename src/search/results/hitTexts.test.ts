import { expect, test } from 'vitest';
import type { SearchResultItem } from '../service/searchResultItem';
import { getResultDetails, getResultTitle } from './hitTexts';

test.each<[Omit<SearchResultItem, 'id' | 'title'> & { id?: string }, string, string]>([
  [{ type: 'video', views: 0, user: { name: '@ana' } }, 'Video', '@ana · Video'],
  [
    { id: 'youtube:1', type: 'video', source: 'youtube', views: 1500, user: { name: 'Canal' } },
    'Video',
    'YouTube · @Canal · 1.5K vistas',
  ],
  [{ type: 'post', description: 'Hola' }, 'Hola', 'Publicación'],
  [{ type: 'music', duration: 0.5 }, 'Canción', 'Artista'],
  [{ type: 'music', artist: 'Nia', duration: 3725.9 }, 'Canción', 'Nia · 1:02:05'],
])('a hit without a title, %j, reads "%s" and "%s"', (fields, title, details) => {
  const hit = { id: 'a', title: '', ...fields };
  expect([getResultTitle(hit), getResultDetails(hit)]).toEqual([title, details]);
});
