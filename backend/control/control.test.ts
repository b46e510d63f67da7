import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { LOCAL_PROJECT } from '../project.ts';
import { type Backend, startBackend } from '../server.ts';

let backend: Backend;

beforeAll(async () => {
  backend = await startBackend({ port: 0, data: ':memory:', control: true });
});
afterAll(() => backend.close());
beforeEach(() => call('POST', 'reset', { seed: 'empty' }));
afterEach(() => vi.useRealTimers());

async function call(method: string, path: string, body?: object, headers: Record<string, string> = {}) {
  const answer = await fetch(`${backend.origin}/__control/${path}`, {
    method,
    headers,
    ...(body && { body: JSON.stringify(body) }),
  });
  return { status: answer.status, body: await answer.json() };
}

test('documents keep every kind of value, past all rules and without a review', async () => {
  const fields = {
    userRef: { $ref: 'users/ana' },
    createdAt: { $time: '2026-01-02T03:04:05.000Z' },
    key: { $bytes: 'aGk=' },
    list: [{ likes: 1 }, null],
  };
  await call('PUT', 'documents/posts/p', fields);
  await call('PATCH', 'documents/posts/p', { text: 'Hola', updatedAt: { $time: -60_000 } });
  await call('POST', 'review/all');
  const { data } = (await call('GET', 'documents/posts/p')).body;
  expect(data).toEqual({ ...fields, text: 'Hola', updatedAt: { $time: expect.any(String) } });
  expect(Date.now() - Date.parse(data.updatedAt.$time)).toBeGreaterThanOrEqual(60_000);
  expect((await call('GET', 'documents/posts')).body).toEqual({ documents: [{ id: 'p', data }] });

  await call('POST', 'review/posts/p', { status: 'flagged' });
  expect((await call('GET', 'documents/posts/p')).body.data.moderation).toEqual({ status: 'flagged' });
  await call('DELETE', 'documents/posts/p');
  expect((await call('GET', 'documents/posts/p')).body).toEqual({ exists: false, data: null });
});

test('an account gets a complete profile on demand, and everything goes with a reset', async () => {
  const account = { uid: 'ana', email: 'ana@example.com', password: 'correct horse' };
  const shown = { uid: 'ana', email: 'ana@example.com', verified: true, disabled: false };
  expect(await call('POST', 'accounts', { ...account, profile: { coins: 5 } })).toEqual({ status: 200, body: shown });
  expect((await call('GET', 'accounts/ana')).body).toEqual(shown);
  expect((await call('GET', 'documents/users/ana')).body.data).toMatchObject({ isProfileComplete: true, coins: 5 });
  expect((await call('POST', 'accounts', account)).status).toBe(400);

  await call('POST', 'reset', { seed: 'demo' });
  expect((await call('GET', 'accounts/ana')).status).toBe(404);
  expect((await call('GET', 'documents/publicaciones')).body.documents).not.toEqual([]);
});

test('a review is held and released', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const { store } = backend.projects.get(LOCAL_PROJECT);
  await call('POST', 'review', { mode: 'hold' });
  store.commit([{ kind: 'set', path: 'posts/p', fields: { userId: 'ana', text: 'Hola' } }]);
  vi.advanceTimersByTime(5000);
  expect(store.get('posts/p')?.fields.moderation).toBeUndefined();
  await call('POST', 'review', { mode: 'auto' });
  expect(store.get('posts/p')?.fields.moderation).toEqual({ status: 'approved' });
});

test('serves the content it is given page by page, and fails on demand', async () => {
  const item = (id: string, more: object = {}) => ({ id, source: id.split(':')[0], title: `About ${id}`, ...more });
  const items = [item('youtube:a', { category: 'music' }), item('twitch:b', { isLive: true }), item('youtube:c/d')];
  const providers = [{ source: 'youtube', label: 'YouTube', status: 'ready' }];
  const next = { sections: [], queue: [items[1]] };
  await call('POST', 'content', { items, providers, recommendations: { 'youtube:a': next } });
  const get = async (path: string) => (await fetch(`${backend.origin}/veskApi/v1/content/${path}`)).json();

  const first = await get('feed?category=all&source=youtube&limit=1&audience=americas');
  expect(first).toEqual({ items: [items[0]], providers, nextCursor: expect.any(String), hasMore: true });
  const second = await get(`feed?category=all&source=youtube&limit=1&cursor=${first.nextCursor}`);
  expect(second).toEqual({ items: [items[2]], providers, nextCursor: null, hasMore: false });
  expect((await get('feed?category=live')).items).toEqual([items[1]]);
  expect((await get('feed?q=TWITCH')).items).toEqual([items[1]]);
  expect(await get(`items/${encodeURIComponent('youtube:c/d')}`)).toEqual({ item: items[2] });
  expect(await get('recommendations?id=youtube%3Aa')).toEqual(next);
  expect(await get('items/none')).toEqual({ error: { message: expect.any(String), code: 'NOT_FOUND' } });

  await call('POST', 'faults', { target: 'content/feed', status: 'UNAVAILABLE' });
  expect(await get('feed')).toMatchObject({ error: { code: 'UNAVAILABLE' } });
  expect(await get('feed')).toMatchObject({ hasMore: false });
});

test.each([
  ['another machine', { 'X-Forwarded-For': '127.0.0.1' }, 403],
  ['a page of another site', { Origin: 'https://evil.example' }, 403],
  ['a page of this machine', { Origin: 'http://localhost:8081' }, 200],
])('an order from %s answers %3$s', async (_, headers, status) => {
  expect((await call('POST', 'review', { mode: 'auto' }, headers)).status).toBe(status);
});

test('nothing of it is there without the setting', async () => {
  const plain = await startBackend({ port: 0, data: ':memory:', control: false, appFolder: import.meta.dirname });
  for (const path of ['__control/outbox', 'v0/b/another-project.local-bucket/o/x']) {
    expect((await fetch(`${plain.origin}/${path}`)).status).toBe(404);
  }
  await plain.close();
});
