import { doc, onSnapshot, setLogLevel } from 'firebase/firestore';
import { afterEach, beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import type { JsonObject } from '../http/exchange.ts';
import { eventually } from '../testing/eventually.ts';
import { TestBackend } from '../testing/testBackend.ts';
import { startWireServer, type WireServer } from '../testing/wireServer.ts';

const DATABASE = 'projects/channel-test/databases/(default)';
const NAME = `${DATABASE}/documents/posts/a`;

let server: WireServer;

beforeEach(async () => {
  server = await startWireServer({ projectId: 'channel-test' });
});

afterEach(async () => {
  vi.useRealTimers();
  await server.close();
});

function request(service: string, parameters: Record<string, string>, form?: Record<string, string>) {
  const address = `http://127.0.0.1:${server.port}/google.firestore.v1.Firestore/${service}/channel`;
  const query = new URLSearchParams({ database: DATABASE, VER: '8', ...parameters });
  return fetch(`${address}?${query}`, form ? { method: 'POST', body: new URLSearchParams(form) } : {});
}

async function open(service: string, first: JsonObject = {}, headers = 'Authorization: Bearer ana'): Promise<string> {
  const answer = await request(service, {}, { headers, count: '1', ofs: '0', req0___data__: JSON.stringify(first) });
  return answer.headers.get('x-http-session-id') ?? '';
}

/** What the server has to say, in a response that ends after one frame. */
async function hear(service: string, SID: string, AID: number): Promise<string> {
  return (await request(service, { SID, AID: String(AID), RID: 'rpc', CI: '1' })).text();
}

function increment(by: number): string {
  const transform = { fieldPath: 'likes', increment: { integerValue: String(by) } };
  return JSON.stringify({ writes: [{ update: { name: NAME }, updateMask: {}, updateTransforms: [transform] }] });
}

test('a request that is repeated after a lost answer counts once, and early ones wait for their turn', async () => {
  const SID = await open('Write');
  await request('Write', { SID }, { ofs: '2', req0___data__: increment(10) });
  expect(server.store.get('posts/a')).toBeUndefined();
  const form = { ofs: '1', req0___data__: increment(1) };
  await request('Write', { SID }, form);
  await request('Write', { SID }, form);
  await eventually(() => expect(server.store.get('posts/a')?.fields).toEqual({ likes: 11 }));
  await request('Write', { SID }, { ofs: '3', req0___data__: increment(100) });
  await eventually(() => expect(server.store.get('posts/a')?.fields).toEqual({ likes: 111 }));
});

test('what has not arrived is sent again, with its length in UTF-16 units', async () => {
  server.store.commit([{ kind: 'set', path: 'posts/a', fields: { text: 'olé 💃' } }]);
  const SID = await open('Listen', { addTarget: { targetId: 2, documents: { documents: [NAME] } } });
  const first = await hear('Listen', SID, 0);
  expect(await hear('Listen', SID, 0)).toBe(first);
  const [, length, json = ''] = /^(\d+)\n(.*)$/s.exec(first) ?? [];
  expect(json).toHaveLength(Number(length));
  expect(JSON.parse(json)[1]).toMatchObject([
    2,
    [{ documentChange: { document: { name: NAME, fields: { text: { stringValue: 'olé 💃' } } }, targetIds: [2] } }],
  ]);
});

test('a client that comes back forgets what it knew: something may have been deleted meanwhile', async () => {
  const SID = await open('Listen', {
    addTarget: { targetId: 2, documents: { documents: [NAME] }, resumeToken: 'earlier' },
  });
  const [, json = ''] = /^\d+\n(.*)$/s.exec(await hear('Listen', SID, 0)) ?? [];
  const told = JSON.parse(json).map(([, [{ targetChange }]]: [number, [JsonObject]]) => targetChange);
  expect(told).toMatchObject([
    { targetChangeType: 'ADD', targetIds: [2] },
    { targetChangeType: 'RESET', targetIds: [2] },
    { targetChangeType: 'CURRENT', targetIds: [2] },
    { readTime: expect.any(String) },
  ]);
});

test('sessions end when the client says so, or stays away', async () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  const isKnown = async (SID: string) => (await request('Listen', { SID }, {})).ok;
  const [ended, kept, forgotten] = [await open('Listen'), await open('Listen'), await open('Listen')];
  await request('Listen', { SID: ended, TYPE: 'terminate' }, {});
  expect([await isKnown(ended), await isKnown(kept)]).toEqual([false, true]);
  vi.advanceTimersByTime(100_000);
  expect(await isKnown(kept)).toBe(true);
  vi.advanceTimersByTime(30_000);
  expect([await isKnown(kept), await isKnown(forgotten)]).toEqual([true, false]);
  const answer = await request('Listen', { SID: forgotten, RID: 'rpc', AID: '0' });
  expect([answer.status, await answer.text()]).toEqual([400, 'Error: Unknown SID']);
});

describe('memory', () => {
  const SIGNED_OUT = '';
  const filler = (size: number) => JSON.stringify({ filler: 'a'.repeat(size) });
  const send = async (SID: string, ofs: number, message: string) =>
    (await request('Listen', { SID }, { ofs: String(ofs), req0___data__: message })).status;

  test('a large request needs a sign-in, and nobody may send a huge one', async () => {
    expect(await send(await open('Listen', {}, SIGNED_OUT), 1, filler(100_000))).toBe(400);
    expect(await send(await open('Listen'), 1, filler(3_000_000))).toBe(200);
    expect(await send(await open('Listen'), 1, filler(3_200_000))).toBe(400);
  });

  test.each([
    ['signed out', SIGNED_OUT, 10_000],
    ['signed in', undefined, 3_000_000],
  ])('little may wait out of order on a channel that is %s', async (_, headers, size) => {
    const SID = await open('Listen', {}, headers);
    expect([await send(SID, 2, filler(size)), await send(SID, 4, filler(size))]).toEqual([200, 400]);
    await send(SID, 1, '{}');
    expect(await send(SID, 4, filler(size))).toBe(200);
  });

  test('a user has so many listeners, over all connections, and closing one makes room', async () => {
    async function listen(count: number, headers?: string): Promise<{ SID: string; isFull: boolean }> {
      const SID = await open('Listen', {}, headers);
      const targets = Array.from({ length: count }, (_, id) => [
        `req${id}___data__`,
        `{"addTarget":{"targetId":${id},"documents":{"documents":["${NAME}"]}}}`,
      ]);
      await request('Listen', { SID }, { ofs: '1', ...Object.fromEntries(targets) });
      return { SID, isFull: (await hear('Listen', SID, 0)).includes('already 2000 listeners') };
    }
    const { SID } = await listen(1999);
    const more = [await listen(1), await listen(1), await listen(1, 'Authorization: Bearer bo')];
    expect(more.map(({ isFull }) => isFull)).toEqual([false, true, false]);
    await request('Listen', { SID, TYPE: 'terminate' }, {});
    expect((await listen(1)).isFull).toBe(false);
  });

  test('until the address is verified, a user has few listeners', async () => {
    setLogLevel('silent');
    const backend = await TestBackend.start();
    onTestFinished(() => backend.stop());
    const ana = await backend.signIn('ana', { verified: false });
    const told: string[] = [];
    const listen = (id: string) => {
      const fail = ({ code }: { code: string }) => told.push(code);
      onTestFinished(onSnapshot(doc(ana.db, `users/ana/savedVideos/${id}`), () => void told.push(id), fail));
    };
    for (let index = 0; index < 51; index += 1) listen(`v${index}`);
    await eventually(() => expect(told).toHaveLength(51));
    expect(told.filter((said) => !said.startsWith('v'))).toEqual(['resource-exhausted']);
    backend.project.accounts.verifyEmail('ana');
    listen('verified');
    await eventually(() => expect(told.at(-1)).toBe('verified'));
  });

  test('a flood of signed-out channels closes only the oldest of its own kind', async () => {
    const [signedIn, oldest] = [await open('Listen'), await open('Listen', {}, SIGNED_OUT)];
    await Promise.all(Array.from({ length: 100 }, () => open('Listen', {}, SIGNED_OUT)));
    expect([await send(signedIn, 1, '{}'), await send(oldest, 1, '{}')]).toEqual([200, 400]);
  });
});

const deep = (open: string, inner: string, close: string) => `${open.repeat(5000)}${inner}${close.repeat(5000)}`;
const filter = deep('{"compositeFilter":{"op":"AND","filters":[', '', ']}}');
const value = deep('{"arrayValue":{"values":[', '{"nullValue":null}', ']}}');
const target = (content: string) => `{"addTarget":{"targetId":2,${content}}}`;
const posts = '"from":[{"collectionId":"posts"}]';

describe('nonsense is refused, and everybody else goes on', () => {
  test.each([
    ['a frame that is no JSON', 'Write', '{"writes":['],
    ['a frame that is no object', 'Write', '[1]'],
    ['writes without a document', 'Write', '{"writes":[7]}'],
    [
      'a name outside the database',
      'Write',
      '{"writes":[{"delete":"projects/other/databases/(default)/documents/a/b"}]}',
    ],
    ['a name of many parts', 'Write', `{"writes":[{"delete":"${DATABASE}/documents${'/a/b'.repeat(2000)}"}]}`],
    ['a deep value', 'Write', `{"writes":[{"update":{"name":"${NAME}","fields":{"a":${value}}}}]}`],
    ['a target without a query', 'Listen', target('"documents":[]')],
    [
      'a deep filter',
      'Listen',
      target(`"query":{"parent":"${DATABASE}/documents","structuredQuery":{${posts},"where":${filter}}}`),
    ],
  ])('%s', async (_, service, message) => {
    const SID = await open(service);
    const sent = await request(service, { SID }, { ofs: '1', req0___data__: message });
    if (sent.ok) expect(await hear(service, SID, 0)).toMatch(/INVALID_ARGUMENT|"cause":\{"code":3/);
    else expect(await sent.json()).toMatchObject({ error: { code: 400, status: 'INVALID_ARGUMENT' } });
    expect(server.store.count({ collection: 'posts' })).toBe(0);
  });
});

describe('an open listener', () => {
  async function listen() {
    setLogLevel('silent');
    const backend = await TestBackend.start();
    onTestFinished(() => backend.stop());
    const ana = await backend.signIn('ana');
    const told: unknown[] = [];
    const stop = onSnapshot(
      doc(ana.db, 'users/ana'),
      (snapshot) => told.push(snapshot.data()?.bio),
      ({ code }) => told.push(code),
    );
    onTestFinished(stop);
    const write = (bio: string) => backend.project.store.commit([{ kind: 'set', path: 'users/ana', fields: { bio } }]);
    write('open');
    await eventually(() => expect(told.at(-1)).toBe('open'));
    return { backend, told, write };
  }

  test('goes on with a new token when the old one has expired', async () => {
    const { told, write } = await listen();
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 2 * 60 * 60_000 });
    write('two hours later');
    await eventually(() => expect(told.at(-1)).toBe('two hours later'));
  });

  test('hears nothing more once the sessions of the account have ended', async () => {
    const { backend, told, write } = await listen();
    backend.project.accounts.changePassword('ana', 'the hash of another password');
    write('secret');
    await eventually(() => expect(told.at(-1)).toBe('permission-denied'));
    expect(told).not.toContain('secret');
  });
});
