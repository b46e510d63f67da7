/**
 * Any combining mark, except for the vowels of India's scripts that stand beside their letter: people draw words out
 * with them, such as "नोोोो". Other scripts have such vowels too, but browsers need seconds for a long row of Burmese ones.
 */
const ACCENT = String.raw`(?:\p{Mn}|(?![\u0900-\u0dff])\p{M})`;
const INVISIBLE = String.raw`\p{Default_Ignorable_Code_Point}`;

/**
 * 30 for one letter are Unicode's own limit, and far more than any language needs. Invisible characters between them don't
 * begin another letter.
 */
const ACCENTS = new RegExp(`((?:${ACCENT}${INVISIBLE}*){1,30})(?:${ACCENT}|${INVISIBLE})*`, 'gu');

/** Leaves a letter 30 accents. Under thousands of them it covers other lines, and takes a search seconds to read. */
export function withoutPiledAccents(text: string): string {
  return text.replace(ACCENTS, '$1');
}

export function hasPiledAccents(text: string): boolean {
  return withoutPiledAccents(text) !== text;
}
