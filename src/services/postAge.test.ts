/*
 * Checks `postAge` against a fixed clock, with times on or next to the limits between its units.
 */
import { expect, test } from 'vitest';
import { postAge } from './postAge';

/**
 * Months count from zero, so 4 is May.
 */
const NOW = Date.UTC(2026, 4, 20, 12);
const HOUR = 3_600_000;

test.each([
  [undefined, 'Ahora'],
  [NOW + HOUR, 'Ahora'],
  [NOW - 59_999, 'Ahora'],
  [NOW - 60_000, 'Hace 1 min'],
  [NOW - 24 * HOUR + 1, 'Hace 23 h'],
  [NOW - 6 * 24 * HOUR, 'Hace 6 d'],
  [NOW - 29 * 24 * HOUR, 'Hace 29 días'],
  [NOW - 30 * 24 * HOUR, '20 abr 2026'],
])('%j reads %s', (createdAt, text) => expect(postAge(createdAt, NOW)).toBe(text));
