import { APP_LANGUAGES, type LanguageCode } from './languages';
import { type Pattern, patternOf, readValues } from './placeholders';
import { isPhrase, PHRASES, type PhraseTable, tableOf } from './texts';

/** Longer texts are people's own, never a phrase with its values filled in. */
const LONGEST_BUILT_TEXT = 2000;

const LAST_LANGUAGE_FIRST = APP_LANGUAGES.map(({ code }) => code).reverse();
const PHRASES_WITH_VALUES = PHRASES.filter((phrase) => phrase.includes('{{'));

type PhrasePattern = Pattern & { phrase: string };

/**
 * The Spanish phrase behind a text: the phrase itself, its translation into any language, or either with its values
 * filled in. So a text that was built or stored in one language can be shown in another.
 *
 * Two languages can use one word for different things. Then the language being shown wins, else the later one.
 */
export function recognise(
  text: string,
  shownIn: LanguageCode,
): { phrase: string; values?: Record<string, string> } | null {
  if (isPhrase(text)) return { phrase: text };

  for (const language of [shownIn, ...LAST_LANGUAGE_FIRST]) {
    const phrase = phrasesByText(language)?.get(text);
    if (phrase !== undefined) return { phrase };
  }

  if (text.length > LONGEST_BUILT_TEXT) return null;
  for (const pattern of allPatterns()) {
    const values = readValues(pattern, text);
    if (values) return { phrase: pattern.phrase, values };
  }
  return null;
}

const reversed = new WeakMap<PhraseTable, ReadonlyMap<string, string>>();

/** A loaded language's table in reverse. It is built on first use; call this early to choose that moment. */
export function phrasesByText(language: LanguageCode): ReadonlyMap<string, string> | undefined {
  const table = tableOf(language);
  if (table && !reversed.has(table))
    reversed.set(table, new Map(Array.from(table, ([phrase, text]) => [text, phrase])));
  return table && reversed.get(table);
}

let built: { tables: number; patterns: readonly PhrasePattern[] } | undefined;

/** The patterns of all loaded languages, the one with the most fixed text first. */
function allPatterns(): readonly PhrasePattern[] {
  const tables = APP_LANGUAGES.flatMap(({ code }) => tableOf(code) ?? []);
  if (built?.tables !== tables.length) {
    const patterns = PHRASES_WITH_VALUES.flatMap((phrase) => {
      const variants = new Set([phrase, ...tables.map((table) => table.get(phrase) ?? phrase)]);
      return [...variants].flatMap((variant) => {
        const pattern = patternOf(variant);
        return pattern ? [{ ...pattern, phrase }] : [];
      });
    });
    built = { tables: tables.length, patterns: patterns.sort((a, b) => b.weight - a.weight) };
  }
  return built.patterns;
}
