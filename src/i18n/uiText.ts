import { currentLanguage } from './instance';
import type { LanguageCode } from './languages';
import { fillPlaceholders, type TextValues } from './placeholders';
import { recognise } from './recognise';
import { translationOf } from './texts';

interface Written {
  readonly written: string;
}

/** What the kit takes as a text: a Spanish phrase, which it translates, or `asWritten(…)`, which it doesn't. */
export type Wording = string | Written;

/** Marks people's own words (a name, a title, a message), so that a playlist named "Favorites" keeps that name. */
export function asWritten(text: string): Wording {
  return { written: text };
}

/**
 * Translates a Spanish phrase into the current language, or into the given one. It also takes a phrase that is
 * translated already or has its values filled in. People's words go in as values or `asWritten`, never as the text.
 * `texts.ts` tells how to add a phrase.
 */
export function uiText(
  text: Wording | number | null | undefined,
  values?: TextValues,
  language: LanguageCode = currentLanguage(),
): string {
  if (typeof text === 'number') return String(text);
  if (typeof text !== 'string') return text?.written ?? '';
  const known = recognise(text, language);
  if (!known) return text;
  const shown = translationOf(known.phrase, language) ?? translationOf(known.phrase, 'en') ?? known.phrase;
  return fillPlaceholders(shown, known.values ?? values);
}
