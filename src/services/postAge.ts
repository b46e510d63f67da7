/*
 * Turns a stored time into a short localized age, going from minutes to hours to days and finally
 * to a calendar date.
 */
import { uiLocale } from '@/i18n/uiLocale';
import { uiText } from '@/i18n/uiText';
import { millisOf } from '@/records/storedTime';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/** "Hace 4 h": how long ago something was published, or the day once that is a month back. */
export function postAge(createdAt: unknown, now = Date.now()): string {
  const time = millisOf(createdAt);
  const age = now - time;
  // Without a usable time there is no age to tell. A time ahead of this clock has a negative age
  // and lands here too.
  if (!time || age < MINUTE) return uiText('Ahora');
  if (age < HOUR) return uiText('Hace {{value0}} min', { value0: Math.floor(age / MINUTE) });
  if (age < DAY) return uiText('Hace {{value0}} h', { value0: Math.floor(age / HOUR) });
  // Rounded down: 29 days and 23 hours are still 29.
  const days = Math.floor(age / DAY);
  if (days < 7) return uiText('Hace {{value0}} d', { value0: days });
  if (days < 30) return uiText('Hace {{value0}} días', { value0: days });
  return new Intl.DateTimeFormat(uiLocale(), { day: 'numeric', month: 'short', year: 'numeric' }).format(time);
}
