// @vitest-environment happy-dom
import '@/testing/localBackend';
import { collection, disableNetwork, enableNetwork, query, where } from 'firebase/firestore';
import { beforeEach, expect, test, vi } from 'vitest';
import type { Load } from '@/state/load';
import { db, enter, put } from '@/testing/localBackend';
import { renderHook } from '@/testing/renderHook';
import { readRecords } from './readRecord';
import { withRequestId } from './serverFunction';
import { useLiveQuery, useLiveRecord } from './useLive';
import { useLoad } from './useLoad';
import { usePagedLoad } from './usePagedLoad';

beforeEach(() => enter('ana'));

const more = (load: Load<unknown>) => load.state === 'ready' && load.more?.();

test('the answer to an older key never shows, and a wait ends', async () => {
  const slow = Promise.withResolvers<string>();
  const reads: Record<string, Promise<string>> = { a: slow.promise, b: Promise.resolve('B'), c: new Promise(() => {}) };
  const hook = renderHook((id) => useLoad(['word', id], async () => reads[id], { timeoutMs: 200 }).load, 'a');
  hook.rerender('b');
  await expect.poll(() => hook.current).toEqual({ state: 'ready', value: 'B' });
  slow.resolve('A');
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(hook.current).toEqual({ state: 'ready', value: 'B' });
  hook.rerender('c');
  expect(hook.current.state).toBe('loading');
  await expect.poll(() => hook.current.state).toBe('error');
});

test('the next user sees nothing of what was loaded for the former one', async () => {
  const read = vi.fn().mockResolvedValueOnce('for ana').mockResolvedValue('for bo');
  const hook = renderHook(() => useLoad(['secret'], read, { keepMs: 60_000 }).load);
  await expect.poll(() => hook.current).toMatchObject({ value: 'for ana' });
  await enter('bo');
  await expect.poll(() => hook.current).toMatchObject({ value: 'for bo' });
});

test('pages: empty ones are passed, a failed one is tried again, and a refresh starts over unless it keeps them', async () => {
  const pages = [['a'], [], ['a', 'b'], ['c']];
  let isBroken = false;
  const hook = renderHook(() =>
    usePagedLoad(['letters'], async (page: number = 0) => {
      if (isBroken) throw new Error('unavailable');
      return { items: (pages[page] ?? []).map((id) => ({ id })), next: page < 3 ? page + 1 : undefined };
    }),
  );
  const shown = () => {
    const { load } = hook.current;
    return (
      load.state === 'ready' &&
      `${load.items.map(({ id }) => id).join('')} ${load.next ?? (load.more ? 'more' : 'end')}`
    );
  };
  await expect.poll(shown).toBe('a more');
  more(hook.current.load);
  await expect.poll(shown).toBe('ab more');

  isBroken = true;
  more(hook.current.load);
  await expect.poll(shown).toBe('ab error');
  await expect(hook.current.refresh()).rejects.toThrow('unavailable');
  isBroken = false;
  more(hook.current.load);
  await expect.poll(shown).toBe('abc end');

  pages[3] = ['d'];
  await hook.current.refresh({ keepsPages: true });
  await expect.poll(shown).toBe('abd end');

  pages[0] = ['new'];
  await hook.current.refresh();
  await expect.poll(shown).toBe('new more');
});

test('offline, the empty cache is neither an empty list nor a missing record', async () => {
  put({ 'playlists/p1': { ownerId: 'ana' } });
  const ofAna = query(collection(db, 'playlists'), where('ownerId', '==', 'ana'));
  await disableNetwork(db);
  await expect(readRecords(ofAna)).rejects.toThrow('unavailable');
  const hook = renderHook(() => [
    useLiveQuery(['playlists'], () => ofAna),
    useLiveRecord('playlists', 'p1'),
    useLiveRecord('playlists', 'none'),
    useLiveRecord('playlists', 'a/b/c'),
  ]);
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(hook.current.map(({ state }) => state)).toEqual(['loading', 'loading', 'loading', 'ready']);

  await enableNetwork(db);
  await expect
    .poll(() => hook.current)
    .toMatchObject([{ items: [{ id: 'p1' }] }, { value: { id: 'p1' } }, { value: null }, { value: null }]);
});

test('a request keeps its id until it has succeeded or failed for good', async () => {
  const ids: string[] = [];
  const failures = ['lost', 'lost', 'refused'];
  const post = async ({ requestId }: { requestId: string }) => {
    const failure = failures[ids.push(requestId) - 1];
    if (failure) throw failure;
  };
  const send = withRequestId<{ text: string }, void>(post, (failure) => failure === 'refused');
  for (const text of ['hola', 'otro', 'otro']) await expect(send({ text })).rejects.toBeDefined();
  for (const text of ['otro', 'hola', 'hola']) await send({ text });
  expect(ids.map((id) => ids.indexOf(id))).toEqual([0, 1, 1, 3, 0, 5]);
});
