/*
 * Asks a running backend for the player page over HTTP. The backend takes a free port and keeps
 * its data in memory, and the tests share the two items stored before them: a plain one and one
 * whose fields try to break out of the markup.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { LOCAL_PROJECT } from '../project.ts';
import { type Backend, startBackend } from '../server.ts';
import { replaceContent } from './content.ts';

/**
 * The quote and bracket would end an attribute and its tag if printed as they are.
 */
const HOSTILE = '"><script>alert(1)</script>';
let backend: Backend;

beforeAll(async () => {
  backend = await startBackend({ port: 0, data: ':memory:', control: false });
  const items = [
    { id: 'youtube:aaaaaaaaaaa', title: 'Piano', clip: 'piano', thumbnail: '' },
    { id: HOSTILE, title: HOSTILE, clip: HOSTILE, thumbnail: `https://a.example/media/${HOSTILE}` },
  ];
  replaceContent(backend.projects.get(LOCAL_PROJECT).store, { items, providers: [], recommendations: {} });
});

afterAll(() => backend.close());

/**
 * URLSearchParams encodes the id, so that even HOSTILE arrives unchanged.
 */
const page = (id: string) => fetch(`${backend.origin}/veskApi/v1/content/player?${new URLSearchParams({ id })}`);

test("plays the item's clip without a token, in a frame of this machine only", async () => {
  const answer = await page('youtube:aaaaaaaaaaa');
  expect(await answer.text()).toContain('<video src="/media/piano.mp4"');
  expect(answer.headers.get('x-frame-options')).toBeNull();
  expect(answer.headers.get('content-security-policy')).toMatch(
    /frame-ancestors 'self' http:\/\/localhost:\* http:\/\/127\.0\.0\.1:\*$/,
  );
});

test('knows only the items that are served', async () => {
  expect((await page('youtube:bbbbbbbbbbb')).status).toBe(404);
});

test('encodes what it prints', async () => {
  const text = await (await page(HOSTILE)).text();
  // The encoded text must be present, or a page that leaves the title out would pass too.
  expect(text).toContain('&lt;script&gt;alert(1)');
  expect(text).not.toContain('<script>alert');
});
