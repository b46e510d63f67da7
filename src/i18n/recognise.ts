import { APP_LANGUAGES } from './languages';
import { type Pattern, patternOf, readValues } from './placeholders';
import { allTranslations, isPhrase, MAIN_PHRASES, PHRASES } from './texts';

/** Longer texts are people's own, never a phrase with its values filled in. */
const LONGEST_BUILT_TEXT = 2000;

interface LookUp {
  builtFrom: ReturnType<typeof allTranslations>;
  phraseByTranslation: ReadonlyMap<string, string>;
  patterns: readonly (Pattern & { phrase: string })[];
}

let lookUp: LookUp | null = null;

/**
 * The Spanish phrase behind a text: the phrase itself, its translation into any language, or either with its values
 * filled in. So a text that was built or stored in one language can be shown in another.
 */
export function recognise(text: string): { phrase: string; values?: Record<string, string> } | null {
  if (isPhrase(text)) return { phrase: text };

  if (lookUp?.builtFrom !== allTranslations()) lookUp = buildLookUp();
  const phrase = lookUp.phraseByTranslation.get(text);
  if (phrase !== undefined) return { phrase };

  if (text.length > LONGEST_BUILT_TEXT) return null;
  for (const pattern of lookUp.patterns) {
    const values = readValues(pattern, text);
    if (values) return { phrase: pattern.phrase, values };
  }
  return null;
}

function buildLookUp(): LookUp {
  const builtFrom = allTranslations();
  // Always in this order, not in the order of arrival: where texts collide, the last one counts.
  const languages = APP_LANGUAGES.map(({ code }) => builtFrom.get(code) ?? []);

  const phraseByTranslation = new Map<string, string>();
  const enter = (from: number, to: number) => {
    for (const texts of languages) {
      for (let position = from; position < to; position++) {
        const text = texts[position];
        const phrase = PHRASES[position];
        if (text && phrase && !isPhrase(text)) phraseByTranslation.set(text, phrase);
      }
    }
  };
  enter(MAIN_PHRASES, PHRASES.length);
  enter(0, MAIN_PHRASES);

  const patterns = PHRASES.flatMap((phrase, position) => {
    if (!phrase.includes('{{')) return [];
    const variants = new Set([phrase, ...languages.map((texts) => texts[position] ?? '')]);
    return [...variants].flatMap((variant) => {
      const pattern = patternOf(variant);
      return pattern ? [{ ...pattern, phrase }] : [];
    });
  });
  patterns.sort((a, b) => b.weight - a.weight);

  return { builtFrom, phraseByTranslation, patterns };
}
