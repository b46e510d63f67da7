import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { hasSound } from './hasSound';

const clip = readFileSync('backend/media/files/piano.mp4');
const SOUND_TRACK = clip.indexOf('soun');

test.each<[string, Uint8Array<ArrayBuffer>, boolean]>([
  ['a clip', new Uint8Array(clip), true],
  ['a clip without its sound track', new Uint8Array(clip).fill(0, SOUND_TRACK, SOUND_TRACK + 4), false],
  // Another format, and a file that is cut off.
  ['a WebM', Uint8Array.of(0x1a, 0x45, 0xdf, 0xa3, ...new Uint8Array(40)), true],
  ['an empty file', new Uint8Array(), true],
  ['zeros', new Uint8Array(100), true],
])('%s', async (_, bytes, expected) => {
  expect(await hasSound(URL.createObjectURL(new Blob([bytes])))).toBe(expected);
});
