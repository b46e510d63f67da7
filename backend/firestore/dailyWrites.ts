import type { DatabaseSync, StatementSync } from 'node:sqlite';
import type { Caller } from '../access/viewer.ts';
import { Refusal } from '../errors.ts';
import { limitsFor } from './limits.ts';
import type { Write } from './model.ts';
import { sizeOf } from './seal.ts';

/** What a write takes in memory however little it says. */
const LEAST = 500;
/** The file learns of every so many bytes. To tell it of each commit would slow them down. */
const SAVED_STEP = 1024 * 1024;

const SCHEMA = `
  CREATE TABLE IF NOT EXISTS writtenBytes (uid TEXT PRIMARY KEY, day TEXT NOT NULL, bytes INTEGER NOT NULL) STRICT;
`;

/** How much each user has written today. A restart forgets less than a megabyte of it. */
export class DailyWrites {
  readonly #database: DatabaseSync;
  readonly #save: StatementSync;
  #day = '';
  #bytes = new Map<string, number>();

  constructor(database: DatabaseSync) {
    database.exec(SCHEMA);
    this.#database = database;
    this.#save = database.prepare('INSERT OR REPLACE INTO writtenBytes VALUES (?, ?, ?)');
  }

  /** Counts the writes of a commit, or refuses them. */
  add(caller: Caller, writes: readonly Write[]): void {
    const { uid } = caller;
    const { writtenPerDay } = limitsFor(caller);
    this.#beginDay(new Date().toISOString().slice(0, 10));
    const before = this.#bytes.get(uid) ?? 0;
    const bytes = writes.reduce((sum, write) => sum + bytesOf(write), before);
    if (bytes > writtenPerDay) {
      throw new Refusal('PERMISSION_DENIED', `This user writes at most ${writtenPerDay} bytes a day.`);
    }
    this.#bytes.set(uid, bytes);
    if (Math.floor(bytes / SAVED_STEP) > Math.floor(before / SAVED_STEP)) this.#save.run(uid, this.#day, bytes);
  }

  #beginDay(day: string): void {
    if (day === this.#day) return;
    this.#day = day;
    this.#database.prepare('DELETE FROM writtenBytes WHERE day <> ?').run(day);
    const rows = this.#database.prepare('SELECT uid, bytes FROM writtenBytes').all();
    this.#bytes = new Map(rows.map((row) => [String(row.uid), Number(row.bytes)]));
  }
}

function bytesOf(write: Write): number {
  if (write.kind !== 'set') return 0;
  const lists = (write.transforms ?? []).map((transform) => ('values' in transform ? transform.values : []));
  return LEAST + write.path.length + sizeOf([write.fields, ...lists]);
}
