import type { LanguageCode } from './languages';
import englishPhrases from './phrases/en.json';
import spanishPhrases from './phrases/es.json';
import englishMore from './phrases/more.en.json';
import rewordedSpanish from './phrases/reworded.es.json';

/*
 * The texts of the interface. Screens are written in Spanish, and the Spanish phrase is the key:
 * `uiText('Guardar')` shows it in the chosen language.
 *
 * To add a text, add a line to each `phrases/more.<language>.json`, in alphabetical order. Values stand in double braces:
 *
 *   "{{value0}} temas seleccionados": "{{value0}} topics selected",
 *
 * `phrases/es.json` is the main list, which `phrases/<language>.json` translates. Its order decides which phrase a text
 * leads back to when two share it. `phrases/reworded.es.json` has the phrases that Spanish itself shows in other words.
 */

export type Dictionary = Readonly<Record<string, string>>;

/** All Spanish phrases. The main list comes last, so it wins where two phrases share a text. */
export const PHRASES: readonly string[] = [...Object.keys(englishMore), ...spanishPhrases];

const known: ReadonlySet<string> = new Set(PHRASES);

/** A language's texts by phrase, in the order of `PHRASES`. */
export type PhraseTable = ReadonlyMap<string, string>;

const tables = new Map<LanguageCode, PhraseTable>();

addTranslations('es', rewordedSpanish);
addTranslations('en', englishPhrases, englishMore);

export function addTranslations(language: LanguageCode, phrases: Dictionary, more: Dictionary = {}): void {
  const table = new Map<string, string>();
  for (const phrase of PHRASES) {
    const text = phrases[phrase] ?? more[phrase];
    if (text !== undefined) table.set(phrase, text);
  }
  tables.set(language, table);
}

/** Undefined until the language has been loaded. The Spanish table holds only the reworded phrases. */
export function tableOf(language: LanguageCode): PhraseTable | undefined {
  return tables.get(language);
}

export function isPhrase(text: string): boolean {
  return known.has(text);
}

/** The language's own text for a phrase, if it has one. */
export function translationOf(phrase: string, language: LanguageCode): string | undefined {
  return tables.get(language)?.get(phrase) ?? (language === 'es' ? phrase : undefined);
}
