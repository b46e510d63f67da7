import { beforeAll, describe, expect, test } from 'vitest';
import { keyedText } from './instance';
import spanishKeys from './keys/es.json';
import { APP_LANGUAGES } from './languages';
import { loadTexts } from './loadTexts';
import { PHRASES, translationOf } from './texts';
import { uiText } from './uiText';

const LANGUAGES = APP_LANGUAGES.map(({ code }) => code);

beforeAll(() => Promise.all(LANGUAGES.map(loadTexts)));

/** Placeholders that stand for a Spanish plural ending, which other languages may not need. */
const PLURAL_ENDINGS: Record<string, string[]> = {
  ' · {{value0}} hashtag{{value1}}': ['{{value1}}'],
  '{{value0}} imagen{{value1}} seleccionada{{value2}}.': ['{{value1}}', '{{value2}}'],
};

/** What a translation has to keep of its phrase. */
function formOf(text: string, phrase: string) {
  const placeholders = new Set([...(text.match(/\{\{\w+\}\}/g) ?? []), ...(PLURAL_ENDINGS[phrase] ?? [])]);
  return JSON.stringify([[...placeholders].sort(), text.match(/^ +| +$/g), /^ /.test(text), text.match(/\n+/g)]);
}

test('no phrase stands in the lists twice', () => {
  expect(PHRASES.filter((phrase, position) => PHRASES.indexOf(phrase) !== position)).toEqual([]);
});

describe.each(LANGUAGES)('%s', (language) => {
  test('every phrase has a text of the language’s own', () => {
    expect(PHRASES.filter((phrase) => !translationOf(phrase, language))).toEqual([]);
  });

  test('texts keep their phrase’s placeholders, outer spaces and line breaks', () => {
    const differs = (phrase: string) =>
      formOf(translationOf(phrase, language) ?? '', phrase) !== formOf(phrase, phrase);
    expect(PHRASES.filter(differs)).toEqual([]);
  });

  test('a text stays the same when it is translated again', () => {
    const values = { value0: 7, value1: 8, value2: 9, count: 7, name: 'Ana', email: 'a@b.c', artist: 'Nia' };
    const texts = PHRASES.map((phrase) => uiText(phrase, values, language));
    const twice = texts.map((text) => [text, uiText(text, undefined, language)]);
    expect(twice.filter(([first, second]) => first !== second)).toEqual([]);
  });

  test('every key has a text of the language’s own', async () => {
    const { default: own } = await import(`./keys/${language}.json`);
    const keys = Object.entries(spanishKeys);
    expect(keys.filter(([key, phrase]) => !own[key] && !translationOf(phrase, language))).toEqual([]);
  });
});

test('a keyed text is the language’s own, else the default, else the key', () => {
  expect(keyedText('report', 'Reportar', 'es')).toBe('Denunciar');
  expect(keyedText('community_footer', undefined, 'en')).toBe(
    'These guidelines apply to content and to interactions between users across Korvex.',
  );
  expect(keyedText('Misiones: hoy. {{x}}', undefined, 'es')).toBe('Misiones: hoy. {{x}}');
  expect(keyedText('no_such_key', 'Algo', 'en')).toBe('Algo');
});
