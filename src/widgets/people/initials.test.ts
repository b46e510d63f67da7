/*
 * Checks that initials take two words at most and keep an emoji whole.
 */
import { expect, test } from 'vitest';
import { initialsOf } from './initials';

test.each([
  [' ana  lópez ruiz', 'AL'],
  ['ana', 'A'],
  ['🎸 teo', '🎸T'],
  ['🎹piano', '🎹'],
  ['  ', ''],
])('the initials of "%s" are "%s"', (name, initials) => expect(initialsOf(name)).toBe(initials));
