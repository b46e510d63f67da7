import { readFileSync } from 'node:fs';

type Table = Record<string, string>;

const read = (name: string): Table => JSON.parse(readFileSync(`src/i18n/${name}.json`, 'utf8'));

export const PHRASES = [...Object.values(read('phrases/es')), ...Object.keys(read('phrases/more.en'))];

/** Gives the text of a phrase in the language. */
export function textsOf(language: string): (phrase: string) => string {
  if (language === 'es') return (phrase) => phrase;
  const table = { ...read(`phrases/more.${language}`), ...read(`phrases/${language}`) };
  return (phrase) => table[phrase] ?? phrase;
}

export function wordsOf(texts: Iterable<string>): Set<string> {
  const all = [...texts].join('\n').toLowerCase();
  return new Set(all.match(/\p{Script=Latin}{4,}/gu));
}

/** The words of the Spanish texts that no text of the language has. */
export function spanishWordsUnknownIn(language: string): Set<string> {
  const spanish = [...PHRASES, ...Object.values(read('keys/es'))];
  const own = [...PHRASES.map(textsOf(language)), ...Object.values(read(`keys/${language}`))];
  return wordsOf(spanish).difference(wordsOf(own));
}
