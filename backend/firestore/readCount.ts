import { collectionOf } from './paths.ts';

/** How many records clients were sent, by collection. A hosted project pays for each. */
export class ReadCount {
  #counts = new Map<string, number>();

  add(path: string): void {
    const collection = collectionOf(path);
    this.#counts.set(collection, (this.#counts.get(collection) ?? 0) + 1);
  }

  /** The counts since the last call. */
  take(): Record<string, number> {
    const counts = Object.fromEntries(this.#counts);
    this.clear();
    return counts;
  }

  clear(): void {
    this.#counts = new Map();
  }
}
