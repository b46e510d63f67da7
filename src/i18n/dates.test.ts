import { afterEach, expect, test, vi } from 'vitest';
import { dateText } from './dates';

afterEach(() => vi.unstubAllEnvs());

test('a time goes with the phone into another time zone', () => {
  const hourIn = (zone: string) => {
    vi.stubEnv('TZ', zone);
    return dateText(Date.UTC(2026, 11, 31, 2), { day: 'numeric', hour: 'numeric' }, 'en-US');
  };
  expect(['UTC', 'America/Mexico_City'].map(hourIn)).toEqual(['31, 2 AM', '30, 8 PM']);
});

test('what is no time reads as nothing', () => expect(dateText(Number.NaN)).toBe(''));
