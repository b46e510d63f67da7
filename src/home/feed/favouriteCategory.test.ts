/*
 * Pins how a favourite is picked from raw counts: the first entry wins a tie, numeric text counts,
 * and nothing above zero gives null.
 */
import '@/testing/localBackend';
import { expect, test } from 'vitest';
import { favouriteCategory } from './favouriteCategory';

test.each([
  [{ gaming: 3, musica: 3 }, 'gaming'],
  [{ gaming: 1, musica: '7' }, 'musica'],
  [{ gaming: 0, musica: 'many' }, null],
  [undefined, null],
])('of %j the favourite is %j', (interests, favourite) => expect(favouriteCategory(interests)).toBe(favourite));
