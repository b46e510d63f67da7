import { millisOf } from '@/records/storedTime';
import { uiLocale } from './uiLocale';
import { uiText } from './uiText';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/** "Hace 4 h", "Hace 3 sem", "hace 2 meses": how long ago something happened. `time` is as it was stored. */
export function ageText(time: unknown, now = Date.now()): string {
  const age = ageOf(time, now);
  const days = Math.floor(age / DAY);
  if (days < 7) return recentAge(age);
  if (days < 35) return uiText('Hace {{value0}} sem', { value0: Math.floor(days / 7) });
  if (days < 360) return longAgo(Math.floor(days / 30), 'month');
  return longAgo(Math.max(1, Math.floor(days / 365)), 'year');
}

/** The same for posts, which name their day once that is a month back. */
export function postAge(createdAt: unknown, now = Date.now()): string {
  const age = ageOf(createdAt, now);
  const days = Math.floor(age / DAY);
  if (days < 7) return recentAge(age);
  if (days < 30) return uiText('Hace {{value0}} días', { value0: days });
  return new Intl.DateTimeFormat(uiLocale(), { day: 'numeric', month: 'short', year: 'numeric' }).format(now - age);
}

/** 0 for what is to come, and for a time that is not known: the server has yet to set it. */
function ageOf(time: unknown, now: number): number {
  const millis = millisOf(time);
  return millis ? Math.max(0, now - millis) : 0;
}

function recentAge(age: number): string {
  if (age < MINUTE) return uiText('Ahora');
  if (age < HOUR) return uiText('Hace {{value0}} min', { value0: Math.floor(age / MINUTE) });
  if (age < DAY) return uiText('Hace {{value0}} h', { value0: Math.floor(age / HOUR) });
  return uiText('Hace {{value0}} d', { value0: Math.floor(age / DAY) });
}

function longAgo(count: number, unit: 'month' | 'year'): string {
  // Phones may lack this part of Intl.
  if (typeof Intl.RelativeTimeFormat === 'function') {
    return new Intl.RelativeTimeFormat(uiLocale(), { numeric: 'always' }).format(-count, unit);
  }
  if (count === 1) return uiText(unit === 'month' ? 'Hace 1 mes' : 'Hace 1 año');
  return uiText(unit === 'month' ? 'Hace {{value0}} meses' : 'Hace {{value0}} años', { value0: count });
}
