import { expect, test } from 'vitest';
import type { LanguageCode } from './languages';
import { addTranslations } from './texts';
import { asWritten, uiText, type Wording } from './uiText';

// In this order on purpose: "Igual" must still mean the Turkish text, the later language.
addTranslations('tr', { Abrir: 'Igual' });
addTranslations('pt', { 'Hace {{value0}} min': 'há {{value0}} min', Cerrar: 'Igual' });

const long = (length: number) => `Nivel ${'9'.repeat(length - 'Nivel '.length)}`;

test.each<[what: string, text: Wording | number | null | undefined, language: LanguageCode, shown: string]>([
  ['people’s words that equal a text', asWritten('Favorites'), 'es', 'Favorites'],
  ['a phrase', 'Ver perfil', 'en', 'View profile'],
  ['a phrase that Spanish words differently', 'pending', 'es', 'Pendiente'],
  ['an added phrase', 'Usar', 'en', 'Use'],
  ['an added phrase whose language lacks it', 'Usar', 'pt', 'Use'],
  [
    'a phrase with marks that split keys elsewhere',
    'Correo enviado. Abre el enlace y vuelve a iniciar sesión.',
    'en',
    'Email sent. Open the link and sign in again.',
  ],
  ['a translation', 'View profile', 'es', 'Ver perfil'],
  ['a translation of two phrases', 'Saved', 'es', 'Guardado'],
  ['a translation that two languages share', 'Igual', 'es', 'Abrir'],
  ['the same, in one of the two', 'Igual', 'pt', 'Igual'],
  ['a translation that is a phrase too', 'Title', 'es', 'Title'],
  ['a built text', 'Hace 5 min', 'en', '5m ago'],
  ['a text built in another language', 'há 5 min', 'en', '5m ago'],
  ['a built text that fits two phrases', ' · 12 vistas', 'en', ' · 12 views'],
  ['a built text with plural endings', '3 selected images.', 'es', '3 imagen seleccionadas.'],
  [
    'a built text over several lines',
    '🔥 Mira este video en Korvex\n\nUno\ndos\n\nhttps://k.test/1',
    'en',
    '🔥 Watch this video on Korvex\n\nUno\ndos\n\nhttps://k.test/1',
  ],
  [
    'a quoted comment that looks like a text with values',
    'comentó: "{{value0}} $& $t(x)"',
    'en',
    'commented: "{{value0}} $& $t(x)"',
  ],
  ['the longest built text', long(2000), 'en', long(2000).replace('Nivel', 'Level')],
  ['a longer one', long(2001), 'en', long(2001)],
  ['people’s own words', 'Mi perro y yo', 'en', 'Mi perro y yo'],
  ['a word that every object knows', 'constructor', 'en', 'constructor'],
  ['nothing', null, 'en', ''],
  ['a number', 42, 'en', '42'],
])('%s', (_, text, language, shown) => expect(uiText(text, undefined, language)).toBe(shown));

test('a phrase takes the given values, a built text keeps its own', () => {
  expect(uiText('Nivel {{value0}}', { value0: 3 }, 'en')).toBe('Level 3');
  expect(uiText('Hace 5 min', { value0: 9 }, 'en')).toBe('5m ago');
});
