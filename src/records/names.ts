const LONGEST = 50;

/** All that is drawn as nothing or as a blank. `trim` knows only a part of it. */
const INVISIBLE = /^[\s\p{Cc}\p{Cf}\p{Z}\p{Default_Ignorable_Code_Point}\u2800]*$/u;

export function isInvisible(text: string): boolean {
  return INVISIBLE.test(text);
}

/** Drops half characters. One remains where a length limit cuts through an emoji, and can't be put into an address. */
export function withoutHalves(text: string): string {
  return text.replace(/\p{Cs}/gu, '');
}

/** A user's name as it is stored. Empty when there is nothing to see of it. */
export function tidyProfileName(value: unknown): string {
  const name = typeof value === 'string' ? withoutHalves(value.trim().slice(0, LONGEST)) : '';
  return isInvisible(name) ? '' : name;
}
