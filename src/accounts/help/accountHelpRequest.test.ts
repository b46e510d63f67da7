import { afterEach, expect, test, vi } from 'vitest';
import { accountHelpRequest } from './accountHelpRequest';

vi.stubEnv('EXPO_PUBLIC_LOCAL_BACKEND', 'http://localhost:4700');

const ask = () => accountHelpRequest({ op: 'read', sessionToken: 'token' });

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test.each([
  ['{"result":{"messages":[]}}', { messages: [] }],
  ['{"data":{"messages":[]}}', { messages: [] }],
  ['{"result":null}', {}],
])('the body %s holds the answer %o', async (body, answer) => {
  vi.stubGlobal('fetch', async () => new Response(body));
  expect(await ask()).toEqual(answer);
});

test.each([
  [403, '{"error":{"status":"PERMISSION_DENIED"}}', 'PERMISSION_DENIED'],
  [200, '{"error":{}}', 'UNAVAILABLE'],
  [500, '{}', 'UNAVAILABLE'],
])('status %i with the body %s fails as %s', async (status, body, code) => {
  vi.stubGlobal('fetch', async () => new Response(body, { status }));
  await expect(ask()).rejects.toMatchObject({ message: 'Account help request failed', code });
});

test('a silent server is given up after 45 seconds', async () => {
  vi.useFakeTimers();
  const silent = (_: string, { signal }: RequestInit) =>
    new Promise((_resolve, reject) => signal?.addEventListener('abort', () => reject(signal.reason)));
  vi.stubGlobal('fetch', silent);
  const given = vi.fn();
  ask().catch(given);
  await vi.advanceTimersByTimeAsync(44_999);
  expect(given).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);
  expect(given).toHaveBeenCalled();
});
