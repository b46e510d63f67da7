/*
 * Checks how stored fields of differing names and types become list items, and that hidden videos
 * drop out of a page.
 */
import '@/testing/localBackend';
import { expect, test } from 'vitest';
import type { VideoRecord } from '@/records/video';
import { formatPage, formatVideo } from './videoListItem';

// `toMatchObject` compares just the fields named in a row. The first two rows differ in one point:
// an empty `text` counts as present and hides "Piano", while null lets the search go on to
// `title`.
test.each<[Omit<VideoRecord, 'id'>, object]>([
  [{ text: '', title: 'Piano' }, { title: '' }],
  [{ text: null, title: 'Piano' }, { title: 'Piano' }],
  [{ userRef: { id: 'ana' } }, { userId: 'ana', userUid: 'ana' }],
  [{ userUid: 'ana' }, { userId: 'ana', userUid: 'ana' }],
  [{ videoThumbnail: 'a.jpg', imageUrl: 'b.jpg' }, { thumbnail: 'a.jpg' }],
  [
    { categoria: 'musica', juego: 'Ajedrez' },
    { category: 'musica', subcategory: 'Ajedrez' },
  ],
  [
    { views: 'many', duration: 0, isLive: 'yes' },
    { views: 0, duration: 0, isLive: false },
  ],
  [{}, { thumbnail: null, duration: null, views: 0, userId: null, createdAt: null }],
])('%j is listed with %j', (fields, item) => expect(formatVideo({ id: 'v', ...fields })).toMatchObject(item));

test('a page leaves out what was hidden', () => {
  const page = formatPage([
    { id: 'a', videoHidden: true },
    { id: 'b', videoHidden: null },
  ]);
  expect(page.map(({ id }) => id)).toEqual(['b']);
});
