import { beforeAll, expect, test } from 'vitest';
import { keyedText } from './instance';
import spanishKeys from './keys/es.json';
import { loadOtherTexts } from './loadTexts';
import { allTranslations, MAIN_PHRASES, PHRASES, translationOf } from './texts';

beforeAll(loadOtherTexts);

const placeholders = (text: string) => new Set(text.match(/\{\{\w+\}\}/g));
const outerSpaces = (text: string) => [text.match(/^ */)?.[0], text.match(/ *$/)?.[0]];
const lineBreaks = (text: string) => text.match(/\n+/g);

/** Stands for a Spanish plural ending, which other languages may not need. */
const PLURAL_ENDING = '{{value1}}';

test('no phrase stands in the tables twice', () => {
  expect(PHRASES.filter((phrase, position) => PHRASES.indexOf(phrase) !== position)).toEqual([]);
});

test('every translation has its phrase’s placeholders, outer spaces and line breaks', () => {
  const faults: string[] = [];
  for (const [language, texts] of allTranslations()) {
    for (const [position, phrase] of PHRASES.entries()) {
      const text = texts[position];
      if (!text) {
        if (position < MAIN_PHRASES) faults.push(`${language} lacks: ${phrase}`);
        continue;
      }
      const missing = placeholders(phrase).difference(placeholders(text));
      if (phrase.includes(`imagen${PLURAL_ENDING}`)) missing.delete(PLURAL_ENDING);
      const same =
        missing.size === 0 &&
        placeholders(text).isSubsetOf(placeholders(phrase)) &&
        String(outerSpaces(text)) === String(outerSpaces(phrase)) &&
        String(lineBreaks(text)) === String(lineBreaks(phrase));
      if (!same) faults.push(`${language}: ${phrase} → ${text}`);
    }
  }
  expect(faults).toEqual([]);
});

test('every key has a text in every language', () => {
  for (const language of allTranslations().keys()) {
    expect(Object.keys(spanishKeys).filter((key) => keyedText(key, '', language) === '')).toEqual([]);
  }
});

test('a keyed text is the language’s own, else the English one, else the default, else the key', () => {
  expect(keyedText('report', 'Reportar', 'es')).toBe('Denunciar');
  expect(keyedText('community_footer', undefined, 'en')).toBe(
    'These guidelines apply to content and to interactions between users across Korvex.',
  );
  expect(keyedText('get', undefined, 'ja')).toBe(translationOf('get', 'ja') ?? 'Get');
  expect(keyedText('Misiones: hoy. {{x}}', undefined, 'es')).toBe('Misiones: hoy. {{x}}');
  expect(keyedText('no_such_key', 'Algo', 'en')).toBe('Algo');
});
