import { describe, expect, test } from 'vitest';
import { externalPlayerLayout, minimizeFinishDuration, miniPlayerFrame } from './frames';
import { canStartPlayerDrag, shouldMinimizeExternal } from './playerDrag';

test('the mini bar floats above the tab bar', () => {
  expect(miniPlayerFrame(390, 844, { right: 0, bottom: 34 }, false)).toMatchObject({
    ...{ width: 366, x: 12, bottom: 114, y: 664 },
  });
  expect(miniPlayerFrame(1024, 1366, { right: 0, bottom: 20 }, true)).toMatchObject({
    ...{ width: 360, x: 652, bottom: 100, y: 1200 },
  });
});

test.each([
  [-1, 240],
  [0.5, 120],
  [0.7, 90],
  [1, 90],
])('from %d minimising takes %d ms more', (progress, duration) => {
  expect(minimizeFinishDuration(progress)).toBe(duration);
});

test('the external player on a phone and on a tablet', () => {
  expect(externalPlayerLayout(360, 640, 24, 0)).toEqual({
    full: { x: 0, y: 24, width: 360, height: 202.5 },
    mini: { x: 28, y: 318, width: 320, height: 200 },
  });
  const { full, mini } = externalPlayerLayout(1024, 768, 0, 0);
  expect(full.width).toBeCloseTo(649.44);
  expect(full.height).toBeCloseTo(365.31);
  expect(mini).toEqual({ x: 652, y: 443.5, width: 360, height: 202.5 });
});

test.each([
  [768, 384.1875],
  [600, 302],
  [384, 200],
])('in a window %d high the picture takes %d, for the sake of its page', (height, picture) => {
  expect(externalPlayerLayout(683, height, 0, 0).full.height).toBe(picture);
});

describe('a drag on the player', () => {
  const frame = { x: 0, y: 47, width: 390, height: 219.375 };
  const down = { dx: 0, dy: 23 };

  test.each([
    ['on the close button', { ...down, x0: 20, y0: 60 }, false],
    ['on the toolbar', { ...down, x0: 48, y0: 60 }, true],
    ['at the top of the picture', { ...down, x0: 200, y0: 47 + 48 + 30 }, false],
    ['in the middle of the picture', { ...down, x0: 200, y0: 47 + 48 + 100 }, true],
    ['on the progress bar', { ...down, x0: 200, y0: 47 + 48 + 170 }, false],
    ['hardly moved', { dx: 0, dy: 22, x0: 200, y0: 195 }, false],
    ['too much to the side', { dx: 16, dy: 23, x0: 200, y0: 195 }, false],
  ])('%s', (_, start, starts) => {
    expect(canStartPlayerDrag(start, frame, 48)).toBe(starts);
  });

  test.each([
    [90, 0, 0, true],
    [89, 0, 0.6, false],
    [30, 0, 0.7, true],
    [24, 0, 9, false],
    [100, 90, 0, false],
  ])('released %d down, %d aside at %d per ms minimises: %s', (dy, dx, vy, minimises) => {
    expect(shouldMinimizeExternal(dy, dx, vy)).toBe(minimises);
  });
});
