import { expect, test } from 'vitest';
import { countOf, firstFilled, firstPresent, numberOf, textOf } from './fields.ts';
import { normalizeSearchText } from './searchText.ts';
import { millisOf } from './storedTime.ts';

/** `String()` and `Number()` throw on this. */
const HOSTILE = { toString: 1, valueOf: 1 };

test.each([[HOSTILE], [[HOSTILE]], [{ seconds: HOSTILE }], [true], [Number.NaN], [null]])(
  '%j reads as nothing',
  (value) => {
    expect([textOf(value), normalizeSearchText(value), numberOf(value), millisOf(value)]).toEqual(['', '', 0, 0]);
    expect(firstFilled({ a: value, b: ' next ' }, ['a', 'b'])).toBe('next');
    expect(firstPresent(value, 'next')).toBe('next');
  },
);

test('an empty text counts as present, but not as filled', () => {
  expect(firstPresent(undefined, '', 'next')).toBe('');
  expect(firstFilled({ a: '', b: 7 }, ['a', 'b'])).toBe('7');
});

test('numbers may be stored as text, and counters are never negative', () => {
  expect([numberOf('1.5'), numberOf('', 3), countOf(-2)]).toEqual([1.5, 3, 0]);
});

test('a text is searched by its letters, and not by thousands of accents on one of them', () => {
  const piled = `Canci\u00f3n${'\u05b0\u0591'.repeat(5000)}`;
  expect(normalizeSearchText(piled)).toHaveLength('cancion'.length + 30);
});
