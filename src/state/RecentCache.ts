const TEN_MINUTES = 600_000;

/** A small cache with a lifetime. When it is full, the least recently used entry is dropped. */
export class RecentCache<T> {
  readonly #limit: number;
  readonly #lifetimeMs: number;
  readonly #entries = new Map<string, { value: T; at: number }>();

  constructor(limit: number, lifetimeMs = TEN_MINUTES) {
    this.#lifetimeMs = lifetimeMs;
    this.#limit = limit;
  }

  get(key: string): T | undefined {
    const entry = this.#entries.get(key);
    this.#entries.delete(key);
    if (!entry || Date.now() - entry.at >= this.#lifetimeMs) return undefined;
    this.#entries.set(key, entry);
    return entry.value;
  }

  set(key: string, value: T): void {
    this.#entries.delete(key);
    this.#entries.set(key, { value, at: Date.now() });
    const [oldest] = this.#entries.keys();
    if (this.#entries.size > this.#limit && oldest !== undefined) this.#entries.delete(oldest);
  }

  delete(key: string): void {
    this.#entries.delete(key);
  }

  clear(): void {
    this.#entries.clear();
  }
}
