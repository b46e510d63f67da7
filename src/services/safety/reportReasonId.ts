import { textOf } from '@/records/fields';
import { REPORT_REASONS, type ReportReason } from '@/records/reportReasons';

/** Maps a reason given as free text to an id. The first match wins. */
const HINTS: readonly [RegExp, ReportReason][] = [
  [/sexual|menores|inapropiado/i, 'sexual'],
  [/violento|violencia|peligros/i, 'violence'],
  [/odio|abusivo/i, 'hate'],
  [/acoso|insulto|intimid/i, 'harassment'],
  [/spam|engaños/i, 'spam'],
];

export function reportReasonId(reason: unknown): ReportReason {
  const known = REPORT_REASONS.find(({ id, label }) => id === reason || label === reason);
  if (known) return known.id;
  return HINTS.find(([hint]) => hint.test(textOf(reason)))?.[1] ?? 'other';
}
