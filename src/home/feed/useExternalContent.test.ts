// @vitest-environment happy-dom
import '@/testing/localBackend';
import { beforeEach, expect, test } from 'vitest';
import { queryClient } from '@/services/data/queryClient';
import { auth, backend, enter, reached } from '@/testing/localBackend';
import { renderHook } from '@/testing/renderHook';
import { replaceContent } from '../../../backend/content-api/content';
import { eventually } from '../../../backend/testing/eventually';
import { useExternalContent } from './useExternalContent';

type Request = Parameters<typeof useExternalContent>;

const { faults, store } = backend.project;
/**
 * Written out instead of imported, so that a changed message in the hook shows up here.
 */
const FAILED = 'No se pudo cargar el contenido. Intenta actualizar.';

/**
 * The source is the part of the id before the colon, and the hook uses it to tell PeerTube entries
 * apart.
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
async function open(...request: Request) {
  const pages = renderHook(useExternalContent, ...request);
  // Loading also ends when the first page fails, so this wait alone doesn't prove that items came.
  await eventually(() => expect(pages.current).toMatchObject({ loading: false }));
  return pages;
}

beforeEach(async () => {
  faults.clear();
  // Hooks on the default tab share one load key, as each starts with a refresh count of 0. Pages
  // of an earlier test must not answer for the next.
  queryClient.clear();
  await enter('ana');
});

test('pages follow each other, without what belongs to the shorts', async () => {
  serve(...clips(30), { id: 'peertube:a' });
  const pages = await open();
  expect(pages.current).toMatchObject({ hasMore: true, error: null, providers: [{ source: 'twitch' }] });
  expect(pages.current.items).toHaveLength(20);
  pages.current.loadMore();
  // Asks again before the page is there, which must not disturb the list.
  pages.current.loadMore();
  await eventually(() => expect(pages.current).toMatchObject({ hasMore: false, loadingMore: false }));
  // 31 items were served, and the PeerTube one is left out on this tab.
  expect(pages.current.items).toHaveLength(30);
});

// "free-fire" is searched as "free fire", while "viral" gives no search words and so finds
// everything. A typed query such as "gol" takes the place of the subcategory.
test.each<[Request, string[]]>([
  [['Para ti', 'free-fire'], ['twitch:fire']],
  [
    ['Para ti', 'viral'],
    ['twitch:fire', 'twitch:song', 'dailymotion:goal'],
  ],
  [['Para ti', 'free-fire', 'gol'], ['dailymotion:goal']],
  [['Música'], ['twitch:song']],
  [['Para ti', null, '', 'dailymotion'], ['dailymotion:goal']],
])('%j finds %j', async (request, ids) => {
  serve(
    { id: 'twitch:fire', title: 'Free Fire en vivo' },
    { id: 'twitch:song', category: 'music' },
    { id: 'dailymotion:goal', title: 'Gol' },
  );
  const pages = await open(...request);
  expect(pages.current.items.map(({ id }) => id)).toEqual(ids);
});

test('a page that fails leaves the earlier ones', async () => {
  serve(...clips(21));
  const pages = await open();
  faults.order('content/feed', { status: 'UNAVAILABLE' });
  pages.current.loadMore();
  // hasMore stays true after the failure, so that the next loadMore can try the same page again.
  await eventually(() => expect(pages.current).toMatchObject({ error: FAILED, hasMore: true }));
  expect(pages.current.items).toHaveLength(20);
  pages.current.loadMore();
  await eventually(() => expect(pages.current).toMatchObject({ error: null, hasMore: false }));
});

test('a new start takes the place of a slow one, and nobody sees pages after signing out', async () => {
  serve(...clips(1));
  const pages = await open();
  faults.order('content/feed', { delayMs: 500, status: 'UNAVAILABLE' });
  pages.current.refresh();
  await reached('content/feed');
  expect(pages.current).toMatchObject({ items: [], loading: true });
  // Each refresh makes a new key. The delayed failure belongs to the earlier key, so its error
  // must not appear in the new list.
  pages.current.refresh();
  await eventually(() =>
    expect(pages.current).toMatchObject({ error: null, loading: false, items: [{ id: 'twitch:0' }] }),
  );

  // Without a user the load is disabled, which has to read as empty and not as loading.
  await auth.signOut();
  await eventually(() => expect(pages.current).toMatchObject({ items: [], loading: false }));
});
