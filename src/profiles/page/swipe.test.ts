import { expect, test } from 'vitest';
import { dragOffset, isSwipe, swipeDirection } from './swipe';

test.each([
  [6, -6, undefined],
  [8, 8, 'vertical'],
  [12, 10, undefined],
  [-14, 10, 'horizontal'],
])('a move by %d, %d is %s', (dx, dy, direction) => expect(swipeDirection(dx, dy)).toBe(direction));

test.each([
  [-56, 0, true],
  [-40, -0.6, true],
  [-40, -0.5, false],
  [-40, 0.6, false],
  [18, 3, false],
])('letting go after %d at a speed of %d is a swipe: %s', (dx, vx, result) => expect(isSwipe(dx, vx)).toBe(result));

test('the content follows a long drag only so far, and less at either end', () => {
  expect([dragOffset(-9000, true), dragOffset(9000, false)]).toEqual([-64, 12.8]);
});
