import { countOf, numberOf } from '@/records/fields';

/** "999", "1.5K", "2M". */
export function shortCount(count: unknown): string {
  const number = countOf(count);
  const short = (size: number) => (number / size).toFixed(1).replace('.0', '');
  if (number >= 1_000_000) return `${short(1_000_000)}M`;
  return number >= 1000 ? `${short(1000)}K` : String(number);
}

/** "0:59", "62:05": the length of a video. Empty when it is no number. */
export function lengthText(seconds: unknown): string {
  const whole = Math.floor(Math.max(0, numberOf(seconds, Number.NaN)));
  return Number.isNaN(whole) ? '' : `${Math.floor(whole / 60)}:${twoDigits(whole % 60)}`;
}

/** "0:59", "1:02:05": a place in a video. */
export function clockText(seconds: number): string {
  const whole = Math.floor(seconds);
  const hours = Math.floor(whole / 3600);
  const minutes = Math.floor(whole / 60) % 60;
  const start = hours > 0 ? `${hours}:${twoDigits(minutes)}` : minutes;
  return `${start}:${twoDigits(whole % 60)}`;
}

function twoDigits(number: number): string {
  return String(number).padStart(2, '0');
}
