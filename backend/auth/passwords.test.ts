import { expect, test, vi } from 'vitest';
import { eventually } from '../testing/eventually.ts';
import { matchesPassword } from './passwords.ts';

type Done = (error: Error | null, key: Buffer) => void;

/** What ends each derivation that runs. */
const running = vi.hoisted((): Done[] => []);

vi.mock('node:crypto', async (importOriginal) => ({
  ...(await importOriginal<object>()),
  scrypt: (...args: unknown[]) => running.push(args.at(-1) as Done),
}));

test('two passwords are checked at a time, and one that fails makes room too', async () => {
  const checks = Promise.allSettled(Array.from({ length: 4 }, () => matchesPassword('wrong', null)));
  await eventually(() => expect(running).toHaveLength(2));
  running.shift()?.(new Error('out of memory'), Buffer.alloc(32));
  await eventually(() => expect(running).toHaveLength(2));
  for (const _ of [1, 2, 3]) {
    await eventually(() => expect(running).not.toHaveLength(0));
    running.shift()?.(null, Buffer.alloc(32));
  }
  expect((await checks).map(({ status }) => status)).toEqual(['rejected', 'fulfilled', 'fulfilled', 'fulfilled']);
});
