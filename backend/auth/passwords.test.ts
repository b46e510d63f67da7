/*
 * Checks how many password derivations run at once and in which order. The mocked scrypt only
 * records its callback, so a derivation lasts until the test ends it, and the length of the
 * running list shows how many turns are taken.
 */
import { expect, test, vi } from 'vitest';
import { eventually } from '../testing/eventually.ts';
import { matchesPassword } from './passwords.ts';

type Done = (error: Error | null, key: Buffer) => void;

/** The passwords whose derivation runs, with what ends it. */
const running = vi.hoisted((): [password: string, done: Done][] => []);

vi.mock('node:crypto', async (importOriginal) => ({
  ...(await importOriginal<object>()),
  scrypt: (...args: unknown[]) => running.push([String(args[0]), args.at(-1) as Done]),
}));

test('two passwords are checked at a time, the newest first, and one that fails makes room too', async () => {
  const passwords = ['first', 'second', 'third', 'newest'];
  const checks = Promise.allSettled(passwords.map((password) => matchesPassword(password, null)));
  const end = async (error: Error | null) => {
    await eventually(() => expect(running).not.toHaveLength(0));
    const [password, done] = running.shift() ?? [];
    done?.(error, Buffer.alloc(32));
    return password;
  };
  await eventually(() => expect(running).toHaveLength(2));
  expect(await end(new Error('out of memory'))).toBe('first');
  await eventually(() => expect(running).toHaveLength(2));
  // "first" and "second" took the two turns. The failure of "first" let in "newest", the last to
  // queue, and the end of "second" lets in "third".
  expect([await end(null), await end(null), await end(null)]).toEqual(['second', 'newest', 'third']);
  expect((await checks).map(({ status }) => status)).toEqual(['rejected', 'fulfilled', 'fulfilled', 'fulfilled']);
});
