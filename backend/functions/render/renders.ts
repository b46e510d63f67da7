import { randomBytes } from 'node:crypto';
import { existsSync, readdirSync, rmSync, statSync } from 'node:fs';
import { mkdir, rm } from 'node:fs/promises';
import { join } from 'node:path';

const LIFE_MS = 24 * 60 * 60_000;
const SWEEP_MS = 10 * 60_000;
const EVERYTHING = { recursive: true, force: true, maxRetries: 3 };

/**
 * A project's rendered videos. Each has a folder with a random name, which is also the secret in its address.
 * They are kept for a day: the app uploads them again when it publishes.
 */
export class Renders {
  readonly #folder: string;
  readonly #sweeper = setInterval(() => this.#sweep(), SWEEP_MS).unref();
  readonly #closing = new AbortController();

  constructor(folder: string) {
    this.#folder = folder;
    this.#sweep();
  }

  /** Gives the work a new folder, and a signal for when the project closes. Work that fails leaves nothing behind. */
  async add<T>(work: (folder: string, closing: AbortSignal) => Promise<T>): Promise<{ id: string; result: T }> {
    this.#closing.signal.throwIfAborted();
    const id = randomBytes(16).toString('hex');
    const folder = join(this.#folder, id);
    await mkdir(folder, { recursive: true });
    try {
      return { id, result: await work(folder, this.#closing.signal) };
    } catch (error) {
      await rm(folder, EVERYTHING);
      throw error;
    }
  }

  /** Where a render's files lie, unless it is unknown or has expired. */
  folderOf(id: string): string | undefined {
    const folder = join(this.#folder, id);
    const found = /^[\da-f]{32}$/.test(id) && statSync(folder, { throwIfNoEntry: false });
    return found && Date.now() - found.mtimeMs < LIFE_MS ? folder : undefined;
  }

  clear(): void {
    rmSync(this.#folder, EVERYTHING);
  }

  close(): void {
    clearInterval(this.#sweeper);
    this.#closing.abort();
  }

  #sweep(): void {
    if (!existsSync(this.#folder)) return;
    for (const id of readdirSync(this.#folder)) {
      if (this.folderOf(id)) continue;
      rm(join(this.#folder, id), EVERYTHING).catch((error) => console.error('RENDER CLEAN-UP ERROR:', error));
    }
  }
}
