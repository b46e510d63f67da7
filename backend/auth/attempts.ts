import { AuthRefusal } from './refusal.ts';
import { digestOf } from './secrets.ts';

const MOST_ADDRESSES = 10_000;

/** Allows a number of attempts per address and then demands a pause, whether the address has an account or not. */
export class Attempts {
  readonly #most: number;
  readonly #pauseMs: number;
  /** By the digest of the address, which has a fixed size whatever was sent. The most recent one comes last. */
  readonly #counts = new Map<string, { count: number; until: number }>();

  constructor({ most, pauseMs }: { most: number; pauseMs: number }) {
    this.#most = most;
    this.#pauseMs = pauseMs;
  }

  /** Counts an attempt or refuses it. Call it before any waiting, so that parallel requests count too. */
  begin(email: string): void {
    const key = digestOf(email);
    const now = Date.now();
    const before = this.#counts.get(key);
    const count = before && before.until > now ? before.count : 0;
    if (count >= this.#most) throw new AuthRefusal('TOO_MANY_ATTEMPTS_TRY_LATER');
    this.#counts.delete(key);
    this.#counts.set(key, { count: count + 1, until: now + this.#pauseMs });
    if (this.#counts.size > MOST_ADDRESSES) {
      const [oldest = ''] = this.#counts.keys();
      this.#counts.delete(oldest);
    }
  }

  forget(email: string): void {
    this.#counts.delete(digestOf(email));
  }

  clear(): void {
    this.#counts.clear();
  }
}
