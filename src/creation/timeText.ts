/*
 * Writes lengths as clock text; the padded form converts seconds to milliseconds and builds on the
 * plain one.
 */
import { lengthText } from '@/i18n/numbers';

/** "0:05", "12:30", of milliseconds. */
export function timeText(millis: number): string {
  return lengthText(millis / 1000) || '0:00';
}

/** "00:07", "10:00", of seconds. */
export function paddedTimeText(seconds: number): string {
  return timeText(seconds * 1000).padStart(5, '0');
}
