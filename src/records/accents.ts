/**
 * 30 for one letter are Unicode's own limit, and far more than any language needs. Invisible characters between them don't
 * begin another letter.
 */
const ACCENTS = /((?:\p{M}\p{Default_Ignorable_Code_Point}*){1,30})[\p{M}\p{Default_Ignorable_Code_Point}]*/gu;

/** Leaves a letter 30 accents. Under thousands of them it covers other lines, and takes a search seconds to read. */
export function withoutPiledAccents(text: string): string {
  return text.replace(ACCENTS, '$1');
}

export function hasPiledAccents(text: string): boolean {
  return withoutPiledAccents(text) !== text;
}
