// @vitest-environment happy-dom
import '@/testing/localBackend';
import { beforeEach, expect, test } from 'vitest';
import { queryClient } from '@/services/data/queryClient';
import { backend, enter, put } from '@/testing/localBackend';
import { renderHook } from '@/testing/renderHook';
import { type Fields, Reference, Timestamp } from '../../../backend/firestore/model';
import { eventually } from '../../../backend/testing/eventually';
import { useOwnVideos } from './useOwnVideos';

const { faults, store } = backend.project;
const NOW = Math.floor(Date.now() / 1000);

/** Number 0 is the newest. */
function video(number: number, fields: Fields = {}): Fields {
  return {
    text: `Video ${number}`,
    userRef: new Reference('users/ana'),
    createdAt: new Timestamp(NOW - number),
    visibility: 'public',
    moderation: { status: 'approved' },
    ...fields,
  };
}

function putVideos(count: number, special: Record<number, Fields> = {}): void {
  const numbers = Array.from({ length: count }, (_, number) => number);
  put(Object.fromEntries(numbers.map((number) => [`publicaciones/v${number}`, video(number, special[number])])));
}

/** Renders the feed and waits until its first load has ended. */
async function open(favourite: string | null = null) {
  const feed = renderHook(useOwnVideos, favourite);
  await eventually(() => expect(feed.current.loading).toBe(false));
  return { feed, ids: () => feed.current.items.map(({ id }) => id) };
}

beforeEach(async () => {
  faults.clear();
  store.clear();
  queryClient.clear();
  await enter('me');
});

test('the feed goes on page by page, and what is on screen keeps its place', async () => {
  // Both are counted with their page: what is left out must not look like the end.
  putVideos(45, { 3: { videoHidden: true }, 4: { visibility: 'followers' }, 5: { moderation: { status: 'pending' } } });
  const { feed, ids } = await open();
  const first = ids();
  expect(first).toHaveLength(23);

  feed.current.more?.();
  await eventually(() => expect(new Set(ids()).size).toBe(38));
  expect(ids().slice(0, 23)).toEqual(first);
  feed.current.more?.();
  await eventually(() => expect(feed.current).toMatchObject({ loadingMore: false, more: undefined }));
  expect(ids()).toHaveLength(42);
  for (const id of ['v3', 'v4', 'v5']) expect(ids()).not.toContain(id);
});

test('what is for followers reaches those who follow', async () => {
  putVideos(2, { 1: { visibility: 'followers' } });
  put({ 'follows/me_ana': { followerId: 'me', followingId: 'ana' } });
  expect((await open()).ids().sort()).toEqual(['v0', 'v1']);
});

test('a favourite category comes first', async () => {
  putVideos(3, { 2: { category: 'Música' } });
  expect((await open('musica')).ids()[0]).toBe('v2');
});

test('a load that fails leaves everything as it was, and can be tried again', async () => {
  putVideos(30);
  faults.order('firestore/read', { status: 'PERMISSION_DENIED' });
  const { feed, ids } = await open();
  expect(feed.current).toMatchObject({ failed: true, items: [] });

  expect(await feed.current.refresh(true)).toBe(true);
  await eventually(() => expect(feed.current).toMatchObject({ failed: false, refreshing: false, refreshes: 1 }));
  faults.order('firestore/read', { times: 2, status: 'PERMISSION_DENIED' });
  feed.current.more?.();
  await eventually(() => expect(feed.current.moreFailed).toBe(true));
  expect(await feed.current.refresh(true)).toBe(false);
  await eventually(() => expect(feed.current).toMatchObject({ isBusy: false, refreshes: 1 }));
  expect(ids()).toHaveLength(25);
  feed.current.more?.();
  await eventually(() => expect(ids()).toHaveLength(30));
});
