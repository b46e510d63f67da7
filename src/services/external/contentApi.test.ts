/*
 * Tests the content API functions against a local backend, and the HTTP client against a small
 * Node server on a port of its own. The backend's content is replaced before each test. In the
 * client tests the one server passes each request to `answer`, so a test must assign `answer`
 * before it sends anything that should arrive. `requests` counts the arrivals, which lets a test
 * prove that nothing was sent.
 */
import { createServer, type RequestListener } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import { auth, backend, enter } from '@/testing/localBackend';
import { replaceContent } from '../../../backend/content-api/content';
import { contentPlayerUrl, getExternalContent, getExternalContentItem, getExternalRecommendations } from './contentApi';
import { createHttpClient } from './httpClient';

/**
 * The slash in the id matters: the item is found by a path, where an unescaped slash would begin a
 * new segment.
 */
const item = { id: 'peertube:a/b', source: 'peertube', title: 'Piano', category: 'music' };

describe('the content API', () => {
  beforeEach(() => {
    const next = { sections: [], queue: [item] };
    replaceContent(backend.project.store, { items: [item], providers: [], recommendations: { [item.id]: next } });
  });

  test('serves pages, items and what comes next, signed in or not', async () => {
    await auth.signOut();
    // The blank query is trimmed to nothing and sends no `q`, and the empty category becomes
    // "all".
    expect(await getExternalContent({ query: '  ', category: '' })).toMatchObject({ items: [item], hasMore: false });
    await enter('ana');
    // After trimming, the first 150 characters are "piano" and 145 spaces, so the "x" at the end
    // is cut off and the item is still found.
    expect(await getExternalContent({ query: ` piano${' '.repeat(200)}x` })).toMatchObject({ items: [item] });
    expect(await getExternalContent({ source: 'twitch' })).toMatchObject({ items: [] });
    expect(await getExternalContentItem(item.id)).toEqual(item);
    expect(await getExternalRecommendations(item)).toEqual({ sections: [], queue: [item] });
  });

  test('tells why it fails', async () => {
    await expect(getExternalContentItem('youtube:gone')).rejects.toMatchObject({
      name: 'ApiError',
      status: 404,
      code: 'NOT_FOUND',
    });
  });

  test('has a page that plays an item', () => {
    // The colon becomes %3A and the ampersand %26. A bare ampersand would end the id after
    // "youtube:a".
    const page = `${backend.origin}/veskApi/v1/content/player?id=youtube%3Aa%26b`;
    expect([contentPlayerUrl('youtube:a&b'), contentPlayerUrl('youtube:a&b', true)]).toEqual([
      page,
      `${page}&autoplay=1`,
    ]);
  });
});

describe('the client', () => {
  let answer: RequestListener;
  let requests = 0;
  const server = createServer((request, response) => {
    requests += 1;
    answer(request, response);
  });

  // Port 0 lets the system choose a free port. The promise resolves once the server listens,
  // because `address()` has no port before that.
  beforeEach(() => new Promise<void>((resolve) => void server.listen(0, resolve)));
  // The same server object listens again before the next test, so it has to be closed first.
  afterEach(() => new Promise((resolve) => server.close(resolve)));

  function client(settings = {}) {
    // The port is read at each call since it may differ between tests. The settings come last so
    // that a test can replace even `baseUrl`.
    return createHttpClient({ baseUrl: `http://localhost:${(server.address() as AddressInfo).port}`, ...settings });
  }

  test('sends the token and names the kind of its body', async () => {
    // The server sends back the headers it got, so the parsed answer shows what the client sent.
    answer = ({ headers }, response) => response.end(JSON.stringify(headers));
    const headers = await client({ getAccessToken: async () => 'abc' }).request('/', { method: 'POST', body: '{}' });
    expect(headers).toMatchObject({
      authorization: 'Bearer abc',
      accept: 'application/json',
      'content-type': 'application/json',
    });
  });

  // A body that can't be parsed falls back to the general message, while one with an `error`
  // object supplies message and code. The last row is valid JSON, yet null counts as no answer
  // even with status 200.
  test.each([
    [500, 'no JSON', { message: 'Error del servidor.', status: 500 }],
    [400, '{"error":{"message":"No","code":"BAD"}}', { message: 'No', status: 400, code: 'BAD' }],
    [200, 'null', { message: 'Respuesta JSON inválida.', status: 200, code: 'INVALID_RESPONSE' }],
  ])('fails for the answer %i %s', async (status, body, error) => {
    answer = (_, response) => response.writeHead(status).end(body);
    await expect(client().request('/')).rejects.toMatchObject(error);
  });

  test('takes an answer without content for nothing', async () => {
    // A 204 has no body, so parsing it as JSON would fail.
    answer = (_, response) => response.writeHead(204).end();
    expect(await client().request('/')).toBeUndefined();
  });

  test.each([
    ['//elsewhere.example', {}, 'INVALID_ROUTE'],
    ['here', {}, 'INVALID_ROUTE'],
    ['/', { baseUrl: '' }, 'NOT_CONFIGURED'],
  ])('never asks for %j with %j', async (path, settings, code) => {
    // Status 0 marks an error that was raised before any request.
    await expect(client(settings).request(path)).rejects.toMatchObject({ status: 0, code });
  });

  test('ends at once when it is aborted or takes too long', async () => {
    const aborted = { name: 'AbortError', message: 'Request aborted' };
    // A token that never comes shows that the time-out also covers the wait before `fetch`.
    const neverAnswers = () => new Promise<undefined>(() => {});
    // Earlier tests have raised the count, which must be 0 for the check below.
    requests = 0;
    await expect(client().request('/', { signal: AbortSignal.abort() })).rejects.toMatchObject(aborted);
    await expect(client({ getAccessToken: neverAnswers, timeoutMs: 20 }).request('/')).rejects.toMatchObject(aborted);
    expect(requests).toBe(0);

    // The status and the first character arrive but the body never ends, so here the time-out has
    // to interrupt the reading of the answer.
    answer = (_, response) => void response.writeHead(200).write('{');
    await expect(client({ timeoutMs: 200 }).request('/')).rejects.toMatchObject(aborted);
  });
});
