import { expect, test } from 'vitest';
import { millisOf } from './storedTime';

test.each([
  [{ toMillis: () => 7 }, 7],
  [{ seconds: 2 }, 2000],
  [new Date(5), 5],
  [5, 5],
  ['1970-01-01T00:00:01Z', 1000],
  ['not a date', 0],
  [null, 0],
  [undefined, 0],
])('%o is %d', (time, millis) => {
  expect(millisOf(time)).toBe(millis);
});
