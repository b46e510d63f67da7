/*
 * Runs ExternalPages against the local backend, from the first page to signing out. A test fills
 * the content store with serve, gets its pages from open, and then drives them with loadMore or
 * refresh. Faults ordered in between delay or fail the requests that follow, which shows what
 * happens to pages already held.
 */
import { beforeEach, expect, test } from 'vitest';
import { auth, backend, enter } from '@/testing/localBackend';
import { replaceContent } from '../../../backend/content-api/content';
import { eventually } from '../../../backend/testing/eventually';
import { ExternalPages, type ExternalRequest } from './ExternalPages';

const { faults, store } = backend.project;
const FAILED = 'No se pudo cargar el contenido. Intenta actualizar.';

/**
 * The source is taken from the id, so "twitch:0" comes from twitch. PeerTube is listed as a
 * provider as well, so that its removal can be seen.
 */
function serve(...items: { id: string; title?: string; category?: string }[]): void {
  const withSource = items.map((item) => ({ ...item, source: item.id.split(':')[0] ?? '' }));
  const providers = ['twitch', 'peertube'].map((source) => ({ source, label: source, status: 'ready' }));
  replaceContent(store, { items: withSource, providers, recommendations: {} });
}

function clips(count: number) {
  return Array.from({ length: count }, (_, index) => ({ id: `twitch:${index}` }));
}

/** Opens the pages and waits for the first one. */
async function open(request: Partial<ExternalRequest> = {}) {
  const pages = new ExternalPages({ tab: 'Para ti', ...request });
  const close = pages.open();
  // The state starts as loading because ana is already signed in, so this cannot pass before the
  // first load has ended.
  await eventually(() => expect(pages.get()).toMatchObject({ loading: false }));
  return { pages, close };
}

beforeEach(async () => {
  faults.clear();
  await enter('ana');
});

test('pages follow each other, without what belongs to the shorts', async () => {
  // That makes 31 entries. The first page brings 20 and the second the other 11, of which the
  // PeerTube one is dropped, leaving 30.
  serve(...clips(30), { id: 'peertube:a' });
  const { pages } = await open();
  expect(pages.get()).toMatchObject({ hasMore: true, error: null, providers: [{ source: 'twitch' }] });
  expect(pages.get().items).toHaveLength(20);
  // The second call finds a load running and returns at once, so no page is asked for twice.
  const [more, again] = [pages.loadMore(), pages.loadMore()];
  await Promise.all([more, again]);
  expect(pages.get()).toMatchObject({ hasMore: false, loadingMore: false });
  expect(pages.get().items).toHaveLength(30);
});

// "free-fire" is searched as "free fire", "viral" adds no words and finds everything, and a typed
// query goes before the subcategory.
test.each<[Partial<ExternalRequest>, string[]]>([
  [{ subcategory: 'free-fire' }, ['twitch:fire']],
  [{ subcategory: 'viral' }, ['twitch:fire', 'twitch:song', 'dailymotion:goal']],
  [{ subcategory: 'free-fire', query: 'gol' }, ['dailymotion:goal']],
  [{ tab: 'Música' }, ['twitch:song']],
  [{ source: 'dailymotion' }, ['dailymotion:goal']],
])('%j finds %j', async (request, ids) => {
  serve(
    { id: 'twitch:fire', title: 'Free Fire en vivo' },
    { id: 'twitch:song', category: 'music' },
    { id: 'dailymotion:goal', title: 'Gol' },
  );
  const { pages } = await open(request);
  expect(pages.get().items.map(({ id }) => id)).toEqual(ids);
});

test('a page that fails leaves the earlier ones', async () => {
  // One clip more than a page holds, so exactly one further page is left to fail and then to
  // succeed.
  serve(...clips(21));
  const { pages } = await open();
  faults.order('content/feed', { status: 'UNAVAILABLE' });
  await pages.loadMore();
  expect(pages.get()).toMatchObject({ error: FAILED, hasMore: true });
  expect(pages.get().items).toHaveLength(20);
  await pages.loadMore();
  expect(pages.get()).toMatchObject({ error: null, hasMore: false });
});

test('a new start takes the place of a slow one, and nobody sees pages after signing out', async () => {
  serve(...clips(1));
  const { pages, close } = await open();
  faults.order('content/feed', { delayMs: 500, status: 'UNAVAILABLE' });
  const slow = pages.refresh();
  // By then it has reached the backend.
  await new Promise((resolve) => setTimeout(resolve, 200));
  expect(pages.get()).toMatchObject({ items: [], loading: true });
  // Aborts the slow load, whose failure must then not reach the state.
  await pages.refresh();
  await slow;
  expect(pages.get()).toMatchObject({ error: null, loading: false, items: [{ id: 'twitch:0' }] });

  await auth.signOut();
  expect(pages.get()).toMatchObject({ items: [], loading: false });
  // With nobody signed in this returns before it changes or asks for anything.
  await pages.refresh();
  expect(pages.get().items).toEqual([]);
  close();
});
