import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type HttpServer, listen } from '../http/listen.ts';
import { appRoutes } from './static.ts';

const folder = mkdtempSync(join(tmpdir(), 'korvex-app-'));
let server: HttpServer;

beforeAll(async () => {
  const app = join(folder, 'web');
  mkdirSync(join(app, '_expo'), { recursive: true });
  const files = {
    'index.html': 'the app',
    '_expo/a.js': 'plain',
    '_expo/a.js.gz': 'packed',
    '../secret.txt': 'secret',
  };
  for (const [name, text] of Object.entries(files)) writeFileSync(join(app, name), text);
  server = await listen(0);
  server.serve(appRoutes(app, `http://localhost:${server.port}`));
});

afterAll(async () => {
  await server.close();
  rmSync(folder, { recursive: true });
});

async function get(path: string, encoding = 'identity') {
  const headers = { 'Accept-Encoding': encoding };
  // Unpacking would fail: the files only say that they are packed.
  const answer = await fetch(`http://localhost:${server.port}${path}`, { headers, method: 'HEAD' });
  return [answer.status, answer.headers.get('Content-Length'), answer.headers.get('Cache-Control')];
}

const forever = 'public, max-age=31536000, immutable';

test.each([
  ['/', [200, '7', 'no-cache']],
  ['/user/ana?tab=posts', [200, '7', 'no-cache']],
  ['/_expo/a.js', [200, '5', forever]],
  ['/_expo/b.js', [404]],
  ['/..%2Fsecret.txt', [404]],
  [`/${'a'.repeat(300)}.js`, [404]],
  ['/%E0%A4%A', [400]],
  ['/__control/outbox', [404]],
])('%s answers %j', async (path, expected) => {
  expect(await get(path)).toEqual(expect.arrayContaining(expected));
});

test('what the build has compressed is sent like that to whoever takes it', async () => {
  expect(await get('/_expo/a.js', 'br, gzip')).toEqual([200, '6', forever]);
});

test('no page may show the app in a frame', async () => {
  const { headers } = await fetch(`http://localhost:${server.port}/user/ana`);
  expect(headers.get('Content-Security-Policy')).toBe("frame-ancestors 'none'");
});

test.each([
  ['127.0.0.1', '/user?tab=posts', 302],
  ['127.0.0.1', '/_expo/a.js', 200],
  ['localhost', '/user?tab=posts', 200],
])('the app opens under one name of this machine: %s%s answers %d', async (name, path, status) => {
  const answer = await fetch(`http://${name}:${server.port}${path}`, { redirect: 'manual' });
  expect(answer.status).toBe(status);
  expect(answer.headers.get('Location')).toBe(status === 302 ? `http://localhost:${server.port}${path}` : null);
});
