// @vitest-environment happy-dom
import '@/testing/localBackend';
import { createRoot } from 'react-dom/client';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { queryClient } from '@/services/data/queryClient';
import { backend, enter, put } from '@/testing/localBackend';
import { replaceContent } from '../../../backend/content-api/content';
import { type Fields, Reference, Timestamp } from '../../../backend/firestore/model';
import { eventually } from '../../../backend/testing/eventually';
import { useHomeFeed } from './useHomeFeed';

const { faults, store } = backend.project;
const DAY = 86_400;

let root: ReturnType<typeof createRoot>;
let feed: ReturnType<typeof useHomeFeed>;

function Probe({ tab }: { tab: string }) {
  feed = useHomeFeed(null, tab);
  return null;
}

function show(tab: string): void {
  root.render(<Probe tab={tab} />);
}

const ids = () => feed.videos?.map(({ id }) => id);

/** The age in days decides the order in which the feed ranks them. */
function video(days: number, fields: Fields = {}): Fields {
  return {
    userRef: new Reference('users/ana'),
    createdAt: new Timestamp(Math.floor(Date.now() / 1000) - days * DAY),
    visibility: 'public',
    moderation: { status: 'approved' },
    ...fields,
  };
}

beforeEach(async () => {
  faults.clear();
  store.clear();
  queryClient.clear();
  const items = ['twitch:1', 'twitch:2', 'peertube:1'].map((id) => ({ id, source: id.split(':')[0] ?? '' }));
  replaceContent(store, { items, providers: [], recommendations: {} });
  put({ 'publicaciones/new': video(0), 'publicaciones/old': video(30) });
  await enter('me');
  feed = {} as typeof feed;
  root = createRoot(document.createElement('div'));
});
afterEach(() => root.unmount());

test('a tab mixes own and outside videos, the own tab has its own alone', async () => {
  faults.order('firestore/read', { delayMs: 500 });
  show('Para ti');
  await eventually(() => expect(feed).toMatchObject({ loading: true, videos: [] }));
  await eventually(() => expect(ids()).toEqual(['new', 'twitch:1', 'old', 'twitch:2']));
  expect(feed).toMatchObject({ loading: false, hasMore: false, contentError: null });
  show('Korvex');
  await eventually(() => expect(ids()).toEqual(['new', 'old']));
});

test('outside videos stay while an empty own list is read again', async () => {
  put({ 'publicaciones/new': video(0, { videoHidden: true }), 'publicaciones/old': video(30, { videoHidden: true }) });
  show('Para ti');
  await eventually(() => expect(ids()).toEqual(['twitch:1', 'twitch:2']));
  faults.order('firestore/read', { delayMs: 300 });
  const refreshed = feed.refreshFeed();
  await eventually(() => expect(feed).toMatchObject({ loading: true }));
  expect(ids()).toEqual(['twitch:1', 'twitch:2']);
  expect(await refreshed).toBe(true);
});

test('what is on screen keeps its place until somebody asks for a new feed', async () => {
  show('Korvex');
  await eventually(() => expect(ids()).toEqual(['new', 'old']));
  put({ 'publicaciones/newest': video(0, { views: 20_000 }) });
  await feed.refreshFeed();
  await eventually(() => expect(ids()).toEqual(['new', 'old', 'newest']));
  await feed.refreshFeed(true);
  await eventually(() => expect(ids()).toEqual(['newest', 'new', 'old']));
});

test('a feed that could not be read says so', async () => {
  faults.order('firestore/read', { times: 5, status: 'PERMISSION_DENIED' });
  show('Korvex');
  const contentError = 'No se pudo cargar el contenido. Intenta actualizar.';
  await eventually(() => expect(feed).toMatchObject({ loading: false, videos: [], contentError }));
});
