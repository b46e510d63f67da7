import { expect, test } from 'vitest';
import { hubLayout } from './hubLayout';

test.each([
  [15, 1, 0, false],
  [390, 1, 370, false],
  [767, 1, 460, false],
  [768, 1.39, 704, true],
  [1200, 1.4, 760, false],
])('a window of %d at font scale %d', (windowWidth, fontScale, width, twoColumns) => {
  expect(hubLayout(windowWidth, fontScale)).toEqual({ width, twoColumns });
});
