import { REPORT_REASONS, type ReportReason } from '@/records/reportReasons';

/** For reasons in people's or older screens' own words. The first that matches decides. */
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
  return HINTS.find(([hint]) => hint.test(String(reason)))?.[1] ?? 'other';
}
