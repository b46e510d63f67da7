import { expect, test } from 'vitest';
import { clockText, lengthText, shortCount } from './numbers';

test.each([
  [undefined, '0'],
  [-3, '0'],
  [999, '999'],
  [1000, '1K'],
  [1500, '1.5K'],
  [999_999, '1000K'],
  [2_000_000, '2M'],
])('%j counts as %s', (count, text) => expect(shortCount(count)).toBe(text));

test.each([
  [59.9, '0:59', '0:59'],
  [3599, '59:59', '59:59'],
  [3725, '62:05', '1:02:05'],
  [0.4, '0:00', '0:00'],
  [0, '0:00', '0:00'],
])('%d seconds are "%s" long, and end at %s', (seconds, length, place) => {
  expect([lengthText(seconds), clockText(seconds)]).toEqual([length, place]);
});

test.each([undefined, null, { toString: 1 }, 'soon', Number.NaN])('%j is no length', (seconds) => {
  expect(lengthText(seconds)).toBe('');
});
