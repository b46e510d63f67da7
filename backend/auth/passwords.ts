import { randomBytes, type ScryptOptions, scrypt, timingSafeEqual } from 'node:crypto';
import { AuthRefusal } from './refusal.ts';

const SHORTEST = 6;
const LONGEST = 4096;

const COST: ScryptOptions = { N: 2 ** 15, r: 8, p: 1, maxmem: 64 * 1024 * 1024 };
const KEY_BYTES = 32;

/** Stands in for the salt and key of an account that doesn't exist or has no password. */
const NO_PASSWORD = `${'0'.repeat(32)}:${'0'.repeat(KEY_BYTES * 2)}`;

function checkStrength(password: string): void {
  if (password.length < SHORTEST) {
    throw new AuthRefusal('WEAK_PASSWORD', `Password should be at least ${SHORTEST} characters`);
  }
  if (password.length > LONGEST) {
    throw new AuthRefusal('WEAK_PASSWORD', `Password should be at most ${LONGEST} characters`);
  }
}

export async function hashPassword(password: string): Promise<string> {
  checkStrength(password);
  const salt = randomBytes(16);
  const key = await derive(password, salt);
  return `${salt.toString('hex')}:${key.toString('hex')}`;
}

/** Takes as long without a hash as with one, so that the time doesn't tell which addresses have an account. */
export async function matchesPassword(password: string, hash: string | null): Promise<boolean> {
  const [salt = '', expected = ''] = (hash ?? NO_PASSWORD).split(':');
  const key = await derive(password.slice(0, LONGEST), Buffer.from(salt, 'hex'));
  return timingSafeEqual(key, Buffer.from(expected, 'hex')) && hash !== null;
}

/** Node reads files on the same four threads: two are left free, so that pictures load while many people sign in. */
let freeTurns = 2;
const waiting: (() => void)[] = [];

/** The newest comes first. Otherwise somebody who sends hundreds of wrong passwords would keep everybody else waiting. */
async function derive(password: string, salt: Buffer): Promise<Buffer> {
  if (freeTurns === 0) await new Promise<void>((resolve) => waiting.push(resolve));
  else freeTurns -= 1;
  try {
    return await deriveNow(password, salt);
  } finally {
    const next = waiting.pop();
    if (next) next();
    else freeTurns += 1;
  }
}

function deriveNow(password: string, salt: Buffer): Promise<Buffer> {
  return new Promise((resolve, reject) => {
    scrypt(password, salt, KEY_BYTES, COST, (error, key) => (error ? reject(error) : resolve(key)));
  });
}
