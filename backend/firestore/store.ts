import type { DatabaseSync } from 'node:sqlite';
import { CommitClock } from './clock.ts';
import { Collection } from './collection.ts';
import { checkFilter } from './filters.ts';
import type { Change, Commit, CommitResult, Query, Reader, StoredDocument, Visible, Write } from './model.ts';
import { checkCollectionPath, checkDocumentPath, collectionOf } from './paths.ts';
import { checkSize } from './seal.ts';
import { DocumentTable } from './table.ts';
import { outcomeOf } from './writes.ts';

type Listener = (commit: Commit) => void;

/** Answers from memory, and keeps every commit in a database file. */
export class DocumentStore implements Reader {
  readonly #table: DocumentTable;
  readonly #clock: CommitClock;
  readonly #collections = new Map<string, Collection>();
  readonly #listeners = new Set<Listener>();
  readonly #news: { listener: Listener; commit: Commit }[] = [];

  constructor(database: DatabaseSync) {
    this.#table = new DocumentTable(database);
    this.#clock = new CommitClock(this.#table.lastCommit());
    this.#load();
  }

  get(path: string): StoredDocument | undefined {
    const document = this.#collections.get(collectionOf(path))?.get(path);
    if (!document) checkDocumentPath(path);
    return document;
  }

  find(query: Query, visible: Visible = () => true): StoredDocument[] {
    if (query.where) checkFilter(query.where);
    const collection = this.#collections.get(query.collection);
    if (!collection) checkCollectionPath(query.collection);
    return collection?.find(query, visible) ?? [];
  }

  count(query: Query, visible?: Visible): number {
    return this.find(query, visible).length;
  }

  /**
   * Applies all writes or none. `check` sees the outcome before it is stored and refuses it by
   * throwing; the reads it makes see the state before the commit.
   */
  commit(writes: readonly Write[], check?: (commit: Commit) => void): CommitResult {
    const result = outcomeOf(writes, this.#clock.next(), this);
    check?.(result);
    // Only after the access check: the size error tells how much the record holds.
    for (const { after } of result.changes) if (after) checkSize(after);
    const changes = result.changes.filter(({ before, after }) => before !== after);
    const commit = { time: result.time, changes };
    this.#table.save(commit);
    for (const change of changes) this.#apply(change);
    this.#announce(commit);
    return result;
  }

  /** Every document there is: for work that is done once, at the start. */
  *all(): Iterable<StoredDocument> {
    for (const collection of this.#collections.values()) yield* collection.all();
  }

  /** Calls the listener after each commit, in order, before `commit` returns. */
  onCommit(listener: Listener): () => void {
    this.#listeners.add(listener);
    return () => this.#listeners.delete(listener);
  }

  /** Deletes everything in one commit, so that whoever listens learns of it. */
  clear(): void {
    const changes = [...this.all()].map((before): Change => ({ path: before.path, before, after: undefined }));
    const commit = { time: this.#clock.next(), changes };
    this.#table.save(commit);
    this.#collections.clear();
    this.#announce(commit);
  }

  /** This backend's web address has changed: stored texts that hold the old one get the new one. */
  rebase(oldOrigin: string, newOrigin: string): void {
    // An address may also be a parameter of another one.
    for (const written of [String, encodeURIComponent]) {
      const [from, to] = [written(oldOrigin), written(newOrigin)];
      this.#table.rewrite(from, (json) => replaceOrigin(json, from, to));
    }
    this.#load();
  }

  #load(): void {
    this.#collections.clear();
    for (const document of this.#table.all()) this.#apply({ path: document.path, before: undefined, after: document });
  }

  #apply(change: Change): void {
    const path = collectionOf(change.path);
    const collection = this.#collections.get(path) ?? new Collection();
    collection.apply(change);
    if (collection.size > 0) this.#collections.set(path, collection);
    else this.#collections.delete(path);
  }

  #announce(commit: Commit): void {
    for (const listener of this.#listeners) this.#news.push({ listener, commit });
    // A listener may commit in turn: that inner call first delivers what still waits here, so that
    // nobody hears of the later commit before the earlier one.
    for (let news = this.#news.shift(); news; news = this.#news.shift()) {
      try {
        if (this.#listeners.has(news.listener)) news.listener(news.commit);
      } catch (error) {
        console.error('BACKEND ERROR: a listener failed after a commit.', error);
      }
    }
  }
}

/** Origins hold no character that JSON escapes, so this may run over JSON as it is. */
function replaceOrigin(json: string, from: string, to: string): string {
  // "http://localhost:4700" is not meant by "http://localhost:47001" or "http://localhost:4700.example".
  const whole = new RegExp(`${RegExp.escape(from)}(?![\\w-]|(?:[.:]|%3A)\\w)`, 'g');
  return json.replace(whole, () => to);
}
