/*
 * Runs OwnVideos against the local backend with videos numbered by age. The tests cover paging,
 * who may see a video, the favourite category, failed loads and reopening. The store is emptied
 * before each test, so the counts follow from what that test puts there.
 */
import { beforeEach, expect, test } from 'vitest';
import { backend, enter, put } from '@/testing/localBackend';
import { type Fields, Reference, Timestamp } from '../../../backend/firestore/model';
import { eventually } from '../../../backend/testing/eventually';
import { OwnVideos } from './OwnVideos';

const { faults, store } = backend.project;
const NOW = Math.floor(Date.now() / 1000);

/** Number 0 is the newest. */
function video(number: number, fields: Fields = {}): Fields {
  // The creation time is NOW minus the number, so a higher number is older. Special fields come
  // last and replace the defaults.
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

function idsOf(feed: OwnVideos): string[] {
  return feed.get().items.map(({ id }) => id);
}

beforeEach(async () => {
  faults.clear();
  store.clear();
  await enter('me');
});

test('the feed goes on page by page, and what is on screen keeps its place', async () => {
  // Both are counted with their page: what is left out must not look like the end.
  putVideos(45, { 3: { videoHidden: true }, 4: { visibility: 'followers' }, 5: { moderation: { status: 'pending' } } });
  const feed = new OwnVideos();
  const [loading, second] = [feed.refresh(), feed.refresh()];
  // The second refresh is not taken while the first one runs, and it answers false.
  expect([await loading, await second]).toEqual([true, false]);
  const first = idsOf(feed);
  // Of the 25 that the first page counts, v3 and v5 are left out, which gives 23; v4 is not among
  // those counted. The next pages bring 15 and 4, and 23 + 15 + 4 = 42, which is 45 without the
  // three.
  expect(first).toHaveLength(23);
  expect(feed.get()).toMatchObject({ loading: false, hasMore: true });

  await feed.loadMore();
  expect(idsOf(feed).slice(0, 23)).toEqual(first);
  expect(new Set(idsOf(feed)).size).toBe(38);
  await feed.loadMore();
  expect(feed.get()).toMatchObject({ loadingMore: false, hasMore: false });
  expect(idsOf(feed)).toHaveLength(42);
  for (const id of ['v3', 'v4', 'v5']) expect(idsOf(feed)).not.toContain(id);
});

test('what is for followers reaches those who follow', async () => {
  putVideos(2, { 1: { visibility: 'followers' } });
  // This record makes the user a follower of ana, whose video v1 is for followers.
  put({ 'follows/me_ana': { followerId: 'me', followingId: 'ana' } });
  const feed = new OwnVideos();
  await feed.refresh();
  expect(idsOf(feed).sort()).toEqual(['v0', 'v1']);
});

test('a favourite category comes first', async () => {
  // The oldest of the three, so it could not lead by date. Its category also differs from the
  // favourite in accent and capital.
  putVideos(3, { 2: { category: 'Música' } });
  const feed = new OwnVideos();
  feed.favouriteCategory = 'musica';
  await feed.refresh();
  expect(idsOf(feed)[0]).toBe('v2');
});

test('a load that fails leaves everything as it was, and can be tried again', async () => {
  putVideos(30);
  const feed = new OwnVideos();
  faults.order('firestore/read', { status: 'PERMISSION_DENIED' });
  expect(await feed.refresh()).toBe(false);
  expect(feed.get()).toMatchObject({ failed: true, loading: false, items: [] });

  await feed.refresh(true);
  expect(feed.get()).toMatchObject({ failed: false, refreshing: false, refreshes: 1 });
  // Two failures, one for loadMore and one for the refresh after it. Neither may remove the 25
  // videos or raise the count of refreshes.
  faults.order('firestore/read', { times: 2, status: 'PERMISSION_DENIED' });
  await feed.loadMore();
  expect(await feed.refresh(true)).toBe(false);
  expect(feed.get()).toMatchObject({ hasMore: true, refreshes: 1 });
  expect(idsOf(feed)).toHaveLength(25);
  // The remaining five of the 30 arrive, so the failures did not lose the place in the list.
  await feed.loadMore();
  expect(idsOf(feed)).toHaveLength(30);
});

test('a screen that closes and opens again loads anew, and late answers are dropped', async () => {
  putVideos(1);
  const feed = new OwnVideos();
  faults.order('firestore/read', { delayMs: 300 });
  const close = feed.open();
  close();
  // Put after closing, so two videos on screen show that opening again has read anew.
  put({ 'publicaciones/v1': video(1) });
  feed.open();
  await eventually(() => expect(idsOf(feed)).toHaveLength(2));
  expect(feed.get().loading).toBe(false);
});
