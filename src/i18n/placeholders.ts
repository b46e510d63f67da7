export type TextValues = Readonly<Record<string, string | number>>;

const PLACEHOLDER = /\{\{(\w+)\}\}/;
const EVERY_PLACEHOLDER = new RegExp(PLACEHOLDER, 'g');
const LETTERS = /\p{L}/gu;
const FEWEST_LETTERS = 3;

/** Puts the values in, each exactly as it is: what people wrote is never read as a text with placeholders. */
export function fillPlaceholders(text: string, values: TextValues = {}): string {
  return text.replace(EVERY_PLACEHOLDER, (_, name: string) => String(values[name] ?? ''));
}

/** The fixed parts of a text with placeholders. */
export interface Pattern {
  start: string;
  /** Each placeholder with the fixed part that follows it. */
  gaps: readonly { name: string; after: string }[];
  end: string;
  /** Length of all fixed parts: of two patterns that fit, the heavier one is meant. */
  weight: number;
}

/** Null for a text without placeholders, or with too few letters around them to recognise anything by. */
export function patternOf(text: string): Pattern | null {
  const [start = '', ...rest] = text.split(PLACEHOLDER);
  const gaps: { name: string; after: string }[] = [];
  for (let i = 0; i < rest.length; i += 2) gaps.push({ name: rest[i] ?? '', after: rest[i + 1] ?? '' });

  const fixed = start + gaps.map((gap) => gap.after).join('');
  const letters = fixed.match(LETTERS)?.length ?? 0;
  if (gaps.length === 0 || letters < FEWEST_LETTERS) return null;
  return { start, gaps, end: gaps.at(-1)?.after ?? '', weight: fixed.length };
}

/** The values in a text that was built from the pattern, each as short as the whole allows; null if it does not fit. */
export function readValues(pattern: Pattern, text: string): Record<string, string> | null {
  const { start, gaps, end } = pattern;
  if (!text.startsWith(start) || !text.endsWith(end)) return null;

  const values: Record<string, string> = {};
  let from = start.length;
  for (const [i, gap] of gaps.entries()) {
    const to = i === gaps.length - 1 ? text.length - end.length : text.indexOf(gap.after, from);
    if (to < from) return null;
    values[gap.name] = text.slice(from, to);
    from = to + gap.after.length;
  }
  return values;
}
