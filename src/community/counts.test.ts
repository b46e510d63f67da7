/*
 * Runs one table of inputs through the three count formats. The unit is chosen before rounding, so
 * 999_999 stays in thousands and reads "1000K".
 */
import { expect, test } from 'vitest';
import { formatNumber, formatViews, formatVotes } from './counts';

test.each([
  [-5, '0', '0', '0'],
  ['many', '0', '0', '0'],
  [999, '999', '999', '999'],
  [1000, '1K', '1.0K', '1.0 K'],
  [1250, '1.3K', '1.3K', '1.3 K'],
  [9999, '10K', '10.0K', '10.0 K'],
  [15_600, '16K', '15.6K', '15.6 K'],
  [999_999, '1000K', '1000.0K', '1000.0 K'],
  [2_345_678, '2.3M', '2.3M', '2.3 M'],
])('%j reads %s on a button, %s as votes and %s as views', (count, ...texts) => {
  expect([formatNumber(count), formatVotes(count), formatViews(count)]).toEqual(texts);
});
