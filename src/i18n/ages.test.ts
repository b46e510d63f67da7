import { afterEach, expect, test, vi } from 'vitest';
import { ageText, postAge } from './ages';

const NOW = Date.UTC(2026, 4, 20, 12);
const HOUR = 3_600_000;
const DAY = 24 * HOUR;

afterEach(() => vi.unstubAllGlobals());

test.each([
  [undefined, 'Ahora', 'Ahora'],
  [NOW + HOUR, 'Ahora', 'Ahora'],
  [NOW - 59_999, 'Ahora', 'Ahora'],
  [NOW - 60_000, 'Hace 1 min', 'Hace 1 min'],
  [NOW - DAY + 1, 'Hace 23 h', 'Hace 23 h'],
  [NOW - 6 * DAY, 'Hace 6 d', 'Hace 6 d'],
  [NOW - 29 * DAY, 'Hace 4 sem', 'Hace 29 días'],
  [NOW - 30 * DAY, 'Hace 4 sem', '20 abr 2026'],
  [NOW - 35 * DAY, 'hace 1 mes', '15 abr 2026'],
  [NOW - 364 * DAY, 'hace 1 año', '21 may 2025'],
  [NOW - 365 * DAY, 'hace 1 año', '20 may 2025'],
])('%j is "%s", of a post "%s"', (time, age, ofPost) => {
  expect([ageText(time, NOW), postAge(time, NOW)]).toEqual([age, ofPost]);
});

test('without help from the system months and years are phrases', () => {
  vi.stubGlobal('Intl', { ...Intl, RelativeTimeFormat: undefined });
  const ages = [40, 70, 400, 800].map((days) => ageText(NOW - days * DAY, NOW));
  expect(ages).toEqual(['Hace 1 mes', 'Hace 2 meses', 'Hace 1 año', 'Hace 2 años']);
});
