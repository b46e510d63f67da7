import { expect, test } from 'vitest';
import { APP_LANGUAGES } from './languages';
import { clockText, compactCount, lengthText, shortCount, viewsText } from './numbers';

test.each(APP_LANGUAGES)('counts are shortened in $name as a full Intl does it', ({ code, locale }) => {
  const counts = [0, 999, 1000, 1234, 12_345, 99_990, 123_456, 999_999, 1_250_000, 98_765_432, 1_200_000_000];
  const full = new Intl.NumberFormat(locale, { notation: 'compact', maximumFractionDigits: 1 });
  expect(counts.map((count) => compactCount(count, code))).toEqual(counts.map((count) => full.format(count)));
});

test.each([
  ['1500', '1.5K'],
  [-5, '0'],
  ['many', '0'],
  [{ toString: 1 }, '0'],
])('the stored count %j reads %s', (count, text) => expect(compactCount(count, 'en')).toBe(text));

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
  [0, '0 vistas'],
  ['1', '1 vista'],
  [1500, '1.5K vistas'],
])('%j views read "%s"', (views, text) => expect(viewsText(views)).toBe(text));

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
