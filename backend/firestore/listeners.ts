import { Refusal } from '../errors.ts';
import type { Commit, StoredDocument, Timestamp } from './model.ts';
import { collectionOf } from './paths.ts';
import type { DocumentStore } from './store.ts';

/** Something a client listens to. */
export interface Listener {
  /** The path of the document or of the collection that it concerns. */
  readonly path: string;
  update(changed: Changed): void;
  /** An update went wrong, or the client may no longer see what it listens to. */
  fail(error: unknown): void;
  /** All listeners have been updated, so what this one told is consistent with what the others told. */
  settle(): void;
}

/** What has become of documents, by path. */
export type Changed = ReadonlyMap<string, StoredDocument | undefined>;

/**
 * Tells listeners what commits changed. Those that come in one turn of the event loop are told as
 * one, so under load listeners get fewer and larger snapshots instead of falling behind.
 */
export class Listeners {
  readonly #byPath = new Map<string, Set<Listener>>();
  readonly #counts = new Map<unknown, number>();
  #changed = new Map<string, StoredDocument | undefined>();
  #time: Timestamp;

  constructor(store: DocumentStore) {
    // A commit without writes tells the store's own time: every later commit is later than that.
    this.#time = store.commit([]).time;
    store.onCommit((commit) => this.#note(commit));
  }

  /** The time of the last commit. All listeners know everything up to it once they are settled. */
  get time(): Timestamp {
    return this.#time;
  }

  /** Counts one more listener of this owner, or refuses it. Each that was counted has to be released. */
  reserve(owner: unknown, most: number): void {
    const count = this.#counts.get(owner) ?? 0;
    if (count >= most) throw new Refusal('RESOURCE_EXHAUSTED', `There are already ${most} listeners open.`);
    this.#counts.set(owner, count + 1);
  }

  release(owner: unknown): void {
    const count = this.#counts.get(owner) ?? 0;
    if (count > 1) this.#counts.set(owner, count - 1);
    else this.#counts.delete(owner);
  }

  add(listener: Listener): void {
    const others = this.#byPath.get(listener.path);
    if (others) others.add(listener);
    else this.#byPath.set(listener.path, new Set([listener]));
  }

  remove(listener: Listener): void {
    const others = this.#byPath.get(listener.path);
    others?.delete(listener);
    if (others?.size === 0) this.#byPath.delete(listener.path);
  }

  /** Tells at once what is still to be told. */
  flush(): void {
    if (this.#changed.size === 0) return;
    const concerned = new Map<Listener, Map<string, StoredDocument | undefined>>();
    for (const [path, document] of this.#changed) {
      for (const listener of [...(this.#byPath.get(path) ?? []), ...(this.#byPath.get(collectionOf(path)) ?? [])]) {
        const changes = concerned.get(listener);
        if (changes) changes.set(path, document);
        else concerned.set(listener, new Map([[path, document]]));
      }
    }
    this.#changed = new Map();
    for (const [listener, changes] of concerned) {
      try {
        listener.update(changes);
      } catch (error) {
        listener.fail(error);
      }
    }
    for (const listener of concerned.keys()) listener.settle();
  }

  #note({ time, changes }: Commit): void {
    this.#time = time;
    if (this.#changed.size === 0 && changes.length > 0) setImmediate(() => this.flush());
    for (const { path, after } of changes) this.#changed.set(path, after);
  }
}
