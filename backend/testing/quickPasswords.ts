import { vi } from 'vitest';

/** Checking a password is slow on purpose, which no test is about. */
vi.mock('node:crypto', async (importOriginal) => {
  const crypto = await importOriginal<typeof import('node:crypto')>();
  type Done = (error: Error | null, key: Buffer) => void;
  const scrypt = (password: string, salt: Buffer, length: number, _cost: object, done: Done) =>
    crypto.scrypt(password, salt, length, { N: 2 }, done);
  return { ...crypto, scrypt };
});
