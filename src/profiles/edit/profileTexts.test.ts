import { expect, test } from 'vitest';
import { tooLongField } from './profileTexts';

const stored = { name: 'Ana', username: 'a'.repeat(24), bio: 'b'.repeat(160) };

test.each([
  ['long stored texts that stay as they are', { name: 'Ana María' }, undefined],
  ['a username that differs only until it is tidied', { username: `@${'A'.repeat(24)} ` }, undefined],
  ['texts at their limits', { name: 'n'.repeat(50), username: 'u'.repeat(20), bio: 'b'.repeat(120) }, undefined],
  ['a long bio that is corrected', { bio: `c${'b'.repeat(159)}` }, undefined],
  ['a bio that grows', { bio: 'b'.repeat(161) }, 'bio'],
  ['a changed username', { username: 'u'.repeat(21), bio: 'b'.repeat(161) }, 'username'],
  ['a name', { name: 'n'.repeat(51), username: 'u'.repeat(21) }, 'name'],
])('the length of %s', (_, typed, field) => expect(tooLongField({ ...stored, ...typed }, stored)).toBe(field));
