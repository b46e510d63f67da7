const LONGEST = 50;

/** All that is drawn as nothing or as a blank. `trim` knows only a part of it. */
const INVISIBLE = /^[\s\p{Cc}\p{Cf}\p{Z}\p{Default_Ignorable_Code_Point}\u2800]*$/u;

export function isInvisible(text: string): boolean {
  return INVISIBLE.test(text);
}

const LINE_BREAKS = /[\n-\r\u0085\u2028\u2029]+/g;
/** Marks that turn the order of reading around. */
const TURNS = /[\u202a-\u202e\u2066-\u2069]/g;

/** Takes out what would change more than the name itself, such as the sentence in which it stands. */
export function withoutControls(name: string): string {
  return name.replace(LINE_BREAKS, ' ').replace(TURNS, '');
}

/** A stored name as screens show it. Empty when there is nothing to see of it. */
export function shownName(stored: unknown): string {
  const name = typeof stored === 'string' ? withoutControls(stored).trim() : '';
  return isInvisible(name) ? '' : name;
}

/** Drops half characters. One remains where a length limit cuts through an emoji, and can't be put into an address. */
export function withoutHalves(text: string): string {
  return text.replace(/\p{Cs}/gu, '');
}

/** A user's name as it is stored. Empty when there is nothing to see of it. */
export function tidyProfileName(value: unknown): string {
  const name = withoutHalves(shownName(value).slice(0, LONGEST));
  return isInvisible(name) ? '' : name;
}
