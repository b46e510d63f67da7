import { expect, test } from 'vitest';
import { formatNumber } from './formatNumber';

test.each([
  [undefined, '0'],
  ['12', '12'],
  [999, '999'],
  [1000, '1K'],
  [1549, '1.5K'],
  [999_999, '1000K'],
  [1_000_000, '1M'],
  [10_040_000, '10M'],
])('%j reads %s', (count, text) => expect(formatNumber(count)).toBe(text));
