import { randomBytes } from 'node:crypto';
import { existsSync, readdirSync, rmSync, statSync } from 'node:fs';
import { mkdir, rm } from 'node:fs/promises';
import { join } from 'node:path';
import type { RenderedVideo } from '../../../src/records/videoEdits.ts';
import { digestOf } from '../../auth/secrets.ts';

const LIFE_MS = 7 * 24 * 60 * 60_000;
const SWEEP_MS = 10 * 60_000;
/** How long a finished render also answers further calls for it. */
const REPEAT_MS = 60 * 60_000;
const EVERYTHING = { recursive: true, force: true, maxRetries: 3 };

/** A secret, then the digest of the user's id. Folders of an earlier version have only the secret. */
const FOLDER_NAME = /^[\da-f]{32}(-[\da-f]{64})?$/;

/**
 * A project's rendered videos. Each has a folder with a random name, which is also the secret in its address.
 * They are kept for a week: the app uploads them again when it publishes, and the publish page may stay open for days.
 */
export class Renders {
  readonly #folder: string;
  readonly #sweeper = setInterval(() => this.#sweep(), SWEEP_MS).unref();
  readonly #closing = new AbortController();
  /** What ends each render that still runs, by the name of its folder. */
  readonly #running = new Map<string, AbortController>();
  /** What each request has led to, under way or done. */
  readonly #answers = new Map<string, Promise<RenderedVideo>>();

  constructor(folder: string) {
    this.#folder = folder;
    this.#sweep();
  }

  /**
   * Joins calls with the same key: each gets the first one's render, under way or done. A phone whose user looks at another
   * app loses the connection, and calls again later.
   */
  once(key: string, render: () => Promise<RenderedVideo>): Promise<RenderedVideo> {
    const known = this.#answers.get(key);
    if (known) return known;
    const answer = render();
    this.#answers.set(key, answer);
    const forget = () => this.#answers.delete(key);
    answer.then(() => setTimeout(forget, REPEAT_MS).unref(), forget);
    return answer;
  }

  /**
   * Gives the user's work a new folder, and a signal for when the project closes or the user is deleted. Work that fails
   * leaves nothing behind.
   */
  async add<T>(
    uid: string,
    work: (folder: string, end: AbortSignal) => Promise<T>,
  ): Promise<{ id: string; result: T }> {
    const removal = new AbortController();
    const end = AbortSignal.any([this.#closing.signal, removal.signal]);
    end.throwIfAborted();
    const id = randomBytes(16).toString('hex') + ownerSuffix(uid);
    const folder = join(this.#folder, id);
    this.#running.set(id, removal);
    try {
      await mkdir(folder, { recursive: true });
      end.throwIfAborted();
      const result = await work(folder, end);
      end.throwIfAborted();
      return { id, result };
    } catch (error) {
      await rm(folder, EVERYTHING);
      throw error;
    } finally {
      this.#running.delete(id);
    }
  }

  /** For a deleted account: ends its renders, and removes those that are done. */
  removeAllOf(uid: string): void {
    const areTheirs = (id: string) => id.endsWith(ownerSuffix(uid));
    for (const id of this.#stored().filter(areTheirs)) {
      if (!this.#running.has(id)) rmSync(join(this.#folder, id), EVERYTHING);
    }
    for (const [id, removal] of this.#running) if (areTheirs(id)) removal.abort();
  }

  /** Where a render's files lie, unless it is unknown or has expired. */
  folderOf(id: string): string | undefined {
    const folder = join(this.#folder, id);
    const found = FOLDER_NAME.test(id) && statSync(folder, { throwIfNoEntry: false });
    return found && Date.now() - found.mtimeMs < LIFE_MS ? folder : undefined;
  }

  clear(): void {
    this.#answers.clear();
    rmSync(this.#folder, EVERYTHING);
  }

  close(): void {
    clearInterval(this.#sweeper);
    this.#closing.abort();
  }

  #stored(): string[] {
    return existsSync(this.#folder) ? readdirSync(this.#folder) : [];
  }

  #sweep(): void {
    for (const id of this.#stored()) {
      if (this.folderOf(id)) continue;
      rm(join(this.#folder, id), EVERYTHING).catch((error) => console.error('RENDER CLEAN-UP ERROR:', error));
    }
  }
}

function ownerSuffix(uid: string): string {
  return `-${digestOf(uid)}`;
}
