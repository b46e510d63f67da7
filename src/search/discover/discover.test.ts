import '@/testing/localBackend';
import { expect, test } from 'vitest';
import { backend, enter, put } from '@/testing/localBackend';
import { Reference, Timestamp } from '../../../backend/firestore/model';
import { sortDiscoverVideos } from './discoverOrder';
import { getDiscoverVideos } from './discoverVideos';
import { formatDate } from './formatDate';

test.each([
  ['recent', ['new', 'close', 'old', 'undated']],
  ['views', ['old', 'undated', 'close', 'new']],
  ['trending', ['close', 'old', 'undated', 'new']],
] as const)('the order "%s" is %j', (mode, ids) => {
  const items = [
    { id: 'new', views: null, createdAt: '2026-03-01' },
    { id: 'old', views: 1000, createdAt: '2026-01-01' },
    { id: 'undated', views: 1000 },
    { id: 'close', views: 950, createdAt: '2026-02-01' },
  ];
  expect(sortDiscoverVideos(items, mode).map(({ id }) => id)).toEqual(ids);
});

test('an age turns into a date after five weeks', () => {
  const now = new Date(2026, 1, 5, 12).getTime();
  const daysAgo = (days: number) => formatDate(now - days * 86_400_000, now);
  const texts = [daysAgo(-1), daysAgo(34), daysAgo(35), formatDate('never')];
  expect(texts).toEqual(['Ahora', 'Hace 4 sem', '1/1/2026', '']);
});

test('the newest videos are read, and any order will do when that query is refused', async () => {
  const video = { moderation: { status: 'approved' }, visibility: 'public', userRef: new Reference('users/bo') };
  put({
    'publicaciones/a': { ...video, createdAt: Timestamp.fromMillis(1000), viewCount: 12, text: '', title: 'Unused' },
    'publicaciones/b': { ...video, createdAt: Timestamp.fromMillis(2000), views: { not: 'a number' } },
  });
  await enter('me');
  const [a, b] = [
    { id: 'a', views: 12, title: '', userId: 'bo' },
    { id: 'b', views: 0 },
  ];
  expect(await getDiscoverVideos()).toMatchObject([b, a]);
  backend.project.faults.order('firestore/read', { status: 'FAILED_PRECONDITION' });
  expect(await getDiscoverVideos()).toMatchObject([a, b]);
});
