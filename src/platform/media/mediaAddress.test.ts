import { beforeEach, expect, test, vi } from 'vitest';
import { isSecureMediaAddress } from './mediaAddress';

const build = vi.hoisted(() => ({ origin: null as string | null }));
vi.mock('../buildSettings', () => ({ localBackendOrigin: () => build.origin }));

beforeEach(() => {
  build.origin = 'http://localhost:4700';
});

test.each([
  ['https://media.example/clip.mp4', true],
  ['HTTPS://media.example/clip.mp4', true],
  ['http://localhost:4700/clip.mp4', true],
  ['http://localhost:4701/clip.mp4', false],
  ['http://localhost:4700@media.example/clip.mp4', false],
  ['http://localhost:4700.media.example/clip.mp4', false],
  ['http://media.example/clip.mp4', false],
  ['//media.example/clip.mp4', false],
  ['javascript:alert(1)//https://media.example', false],
  ['data:video/mp4;base64,AAAA', false],
  ['blob:http://localhost:4700/0b3c', false],
  ['', false],
  [null, false],
])('%s in a local build: %s', (address, secure) => expect(isSecureMediaAddress(address)).toBe(secure));

test('a hosted build takes https alone', () => {
  build.origin = null;
  expect(isSecureMediaAddress('http://localhost:4700/clip.mp4')).toBe(false);
  expect(isSecureMediaAddress('data:video/mp4,null')).toBe(false);
  expect(isSecureMediaAddress('https://media.example/clip.mp4')).toBe(true);
});
