import type { LanguageCode } from './languages';
import englishPhrases from './phrases/en.json';
import spanishPhrases from './phrases/es.json';
import englishMore from './phrases/more.en.json';
import rewordedSpanish from './phrases/reworded.es.json';

/*
 * The texts of the interface. Screens are written in Spanish, and the Spanish phrase is the key:
 * `uiText('Guardar')` shows it in the chosen language.
 *
 * To add a text, add one line to `phrases/more.en.json`, in alphabetical order. Values stand in double braces:
 *
 *   "Elige un marco": "Choose a frame",
 *   "{{value0}} temas seleccionados": "{{value0}} topics selected",
 *
 * Other languages show the English text until their own file has the same line.
 *
 * `phrases/es.json` is the main list, and each `phrases/<language>.json` translates it line by line: never insert,
 * remove or move a line there. `phrases/reworded.es.json` has the phrases that Spanish itself shows in other words.
 */

export type Dictionary = Readonly<Record<string, string>>;

/** One language's texts, in the order of `PHRASES`. */
type Translations = readonly (string | undefined)[];

/** All Spanish phrases: the main list, then the added ones. */
export const PHRASES: readonly string[] = [...spanishPhrases, ...Object.keys(englishMore)];
export const MAIN_PHRASES = spanishPhrases.length;

const positions: ReadonlyMap<string, number> = new Map(PHRASES.map((phrase, position) => [phrase, position]));

let translations: ReadonlyMap<LanguageCode, Translations> = new Map([
  ['es', PHRASES.map((phrase) => (rewordedSpanish as Dictionary)[phrase] ?? phrase)],
  ['en', inOrder(englishPhrases, englishMore)],
]);

function inOrder(phrases: readonly string[], more: Dictionary): Translations {
  return PHRASES.map((phrase, position) => (position < MAIN_PHRASES ? phrases[position] : more[phrase]));
}

/** The texts at hand. Each added language gives a new map, so that what was built from the old one can tell. */
export function allTranslations(): ReadonlyMap<LanguageCode, Translations> {
  return translations;
}

/** Takes the translations of the main list, in its order, and those of the added phrases. */
export function addTranslations(language: LanguageCode, phrases: readonly string[], more: Dictionary): void {
  translations = new Map(translations).set(language, inOrder(phrases, more));
}

export function isPhrase(text: string): boolean {
  return positions.has(text);
}

/** The language's own text for a phrase, if it has one. */
export function translationOf(phrase: string, language: LanguageCode): string | undefined {
  const position = positions.get(phrase);
  return position === undefined ? undefined : translations.get(language)?.[position];
}
