import { expect, test } from 'vitest';
import { FIRST_CHOICES, obstacleOf } from './tabForm';

test.each([
  ['Gol', false, 5000, false],
  ['Gol!', false, 0, true],
  ['Gol!', true, 0, false],
  ['Gol!', true, 300, true],
  ['Gol!', true, 180_200, true],
  ['Gol!', true, 180_500, false],
])('"%s" (short: %s) of %d ms can be published: %s', (title, isShort, length, expected) => {
  const video = { address: 'file:///clip.mp4', start: 0, end: 0, length };
  expect(obstacleOf({ ...FIRST_CHOICES, title, isShort, video, cover: null }) === undefined).toBe(expected);
});
