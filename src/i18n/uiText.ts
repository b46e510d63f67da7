import { currentLanguage } from './instance';
import type { LanguageCode } from './languages';
import { fillPlaceholders, type TextValues } from './placeholders';
import { recognise } from './recognise';
import { translationOf } from './texts';

/**
 * Shows a Spanish phrase in the current language, or in the given one. Anything else that may stand in its place is
 * welcome too: a text in another language, a text with its values already in it, or people's own words, which come back
 * unchanged. `texts.ts` tells how to add a phrase.
 */
export function uiText(text: unknown, values?: TextValues, language: LanguageCode = currentLanguage()): string {
  const given = String(text ?? '');
  const known = recognise(given);
  if (!known) return given;
  const shown = translationOf(known.phrase, language) ?? translationOf(known.phrase, 'en') ?? known.phrase;
  return fillPlaceholders(shown, known.values ?? values);
}
