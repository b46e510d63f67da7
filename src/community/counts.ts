import { countOf } from '@/records/fields';

function abbreviate(value: unknown, write: (part: number, unit: string) => string): string {
  const count = countOf(value);
  if (count >= 1_000_000) return write(count / 1_000_000, 'M');
  return count >= 1000 ? write(count / 1000, 'K') : String(Math.floor(count));
}

/** "1K", "1.2K", "16K": beside the buttons of a post. */
export function formatNumber(value: unknown): string {
  return abbreviate(value, (part, unit) => part.toFixed(part >= 10 ? 0 : 1).replace('.0', '') + unit);
}

/** "1.0K", "15.0K": inside a post, such as the votes of its poll. */
export function formatVotes(value: unknown): string {
  return abbreviate(value, (part, unit) => part.toFixed(1) + unit);
}

/** "1.0 K", "2.5 M": the views of a video in the feed. */
export function formatViews(value: unknown): string {
  return abbreviate(value, (part, unit) => `${part.toFixed(1)} ${unit}`);
}
