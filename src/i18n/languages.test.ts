import { expect, test } from 'vitest';
import { languageInfo, normalizeLanguage } from './languages';

test.each([
  [' EN-us ', 'en'],
  ['pt_BR', 'pt'],
  ['zh-Hant-TW', 'zh'],
  ['xx', 'es'],
  ['', 'es'],
  [undefined, 'es'],
  [null, 'es'],
])('the tag %j means %s', (tag, code) => expect(normalizeLanguage(tag)).toBe(code));

test('a regional tag has its language’s locale', () => expect(languageInfo('fr-CA').locale).toBe('fr-FR'));
