import { afterEach, expect, test, vi } from 'vitest';
import { dateText } from './dates';

afterEach(() => vi.unstubAllEnvs());

test('a time goes with the phone into another time zone', () => {
  const hourIn = (zone: string) => {
    vi.stubEnv('TZ', zone);
    return dateText(Date.UTC(2026, 6, 31, 2), { day: 'numeric', hour: 'numeric' }, 'en-US');
  };
  expect(hourIn('America/Mexico_City')).toBe('30, 8 PM');
  // These two share their winter.
  expect(hourIn('Europe/Madrid')).toBe('31, 4 AM');
  expect(hourIn('Africa/Lagos')).toBe('31, 3 AM');
});

test('what is no time reads as nothing', () => expect(dateText(Number.NaN)).toBe(''));
