import type { DatabaseSync, StatementSync } from 'node:sqlite';
import { atomically } from '../atomically.ts';
import { fromMicros, toMicros } from './clock.ts';
import { decodeFields, encodeFields } from './encoding.ts';
import type { Commit, StoredDocument, Timestamp } from './model.ts';

/**
 * Memory holds what the file held at the start, so no second process may write to it: the file is
 * locked. One that follows another waits for that one to close.
 * With a write-ahead log, NORMAL seldom waits for the disk. It loses no commit when the process is killed; after a
 * power cut the last ones may be missing, but never a part of one.
 */
const SETTINGS = `
  PRAGMA busy_timeout = 2000;
  PRAGMA locking_mode = EXCLUSIVE;
  PRAGMA journal_mode = WAL;
  PRAGMA synchronous = NORMAL;
`;

/** Times are whole microseconds. */
const SCHEMA = `
  CREATE TABLE IF NOT EXISTS documents (
    path TEXT PRIMARY KEY,
    fields TEXT NOT NULL,
    created INTEGER NOT NULL,
    updated INTEGER NOT NULL
  ) STRICT;
  CREATE TABLE IF NOT EXISTS last_commit (time INTEGER NOT NULL) STRICT;
  INSERT INTO last_commit SELECT 0 WHERE NOT EXISTS (SELECT * FROM last_commit);
`;

interface Row {
  path: string;
  fields: string;
  created: number;
  updated: number;
}

/** The documents on disk. */
export class DocumentTable {
  readonly #database: DatabaseSync;
  readonly #put: StatementSync;
  readonly #delete: StatementSync;
  readonly #setLastCommit: StatementSync;

  constructor(database: DatabaseSync) {
    database.exec(SETTINGS);
    database.exec(SCHEMA);
    this.#database = database;
    this.#put = database.prepare('INSERT OR REPLACE INTO documents VALUES (?, ?, ?, ?)');
    this.#delete = database.prepare('DELETE FROM documents WHERE path = ?');
    this.#setLastCommit = database.prepare('UPDATE last_commit SET time = ?');
  }

  lastCommit(): Timestamp {
    return fromMicros(Number(this.#database.prepare('SELECT time FROM last_commit').get()?.time));
  }

  *all(): Iterable<StoredDocument> {
    for (const row of this.#database.prepare('SELECT * FROM documents').iterate()) {
      const { path, fields, created, updated } = row as unknown as Row;
      yield { path, fields: decodeFields(fields), createTime: fromMicros(created), updateTime: fromMicros(updated) };
    }
  }

  save({ time, changes }: Commit): void {
    atomically(this.#database, () => {
      for (const { path, after } of changes) {
        if (after) {
          this.#put.run(path, encodeFields(after.fields), toMicros(after.createTime), toMicros(after.updateTime));
        } else {
          this.#delete.run(path);
        }
      }
      this.#setLastCommit.run(toMicros(time));
    });
  }

  /** Changes the stored JSON of the documents that contain a text. */
  rewrite(containing: string, change: (json: string) => string): void {
    const rows = this.#database.prepare('SELECT path, fields FROM documents WHERE instr(fields, ?)').all(containing);
    const update = this.#database.prepare('UPDATE documents SET fields = ? WHERE path = ?');
    atomically(this.#database, () => {
      for (const { path, fields } of rows as unknown as Row[]) update.run(change(fields), path);
    });
  }
}
