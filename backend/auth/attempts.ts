import { AuthRefusal } from './refusal.ts';

const MOST_FAILURES = 10;
const PAUSE_MS = 15 * 60_000;
const MOST_ADDRESSES = 10_000;

/** Slows down whoever tries out passwords, whether the address has an account or not. */
export class Attempts {
  /** By address, the one tried last at the end. */
  readonly #failures = new Map<string, { count: number; until: number }>();

  /** Called before the password is compared, so that guesses sent at the same time count too. */
  begin(email: string): void {
    const now = Date.now();
    const before = this.#failures.get(email);
    const count = before && before.until > now ? before.count : 0;
    if (count >= MOST_FAILURES) throw new AuthRefusal('TOO_MANY_ATTEMPTS_TRY_LATER');
    this.#failures.delete(email);
    this.#failures.set(email, { count: count + 1, until: now + PAUSE_MS });
    if (this.#failures.size > MOST_ADDRESSES) {
      const [oldest = ''] = this.#failures.keys();
      this.#failures.delete(oldest);
    }
  }

  forget(email: string): void {
    this.#failures.delete(email);
  }

  clear(): void {
    this.#failures.clear();
  }
}
