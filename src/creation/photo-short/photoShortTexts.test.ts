import { expect, test } from 'vitest';
import { joinedTexts, splitText } from './photoShortTexts';

test.each([
  ['Mi viaje', 'Primer día\nSegundo día'],
  ['Mi viaje', ''],
  ['', ''],
])('title "%s" and description %j are found again in the whole text', (title, description) => {
  const texts = joinedTexts(` ${title}`, `${description} `);
  expect(texts).toMatchObject({ title, description });
  expect(splitText(texts.text)).toEqual(texts);
});

test('a first line that is too long for a title goes on below it, without half an emoji', () => {
  const line = `${'a'.repeat(99)}🎉 fin`;
  expect(splitText(`${line}\nMás`)).toEqual({
    text: `${line}\nMás`,
    title: 'a'.repeat(99),
    description: '🎉 fin\nMás',
  });
});
