import { randomBytes } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import { AuthRefusal } from './refusal.ts';
import { digestOf } from './secrets.ts';

export type CodeKind = 'VERIFY_EMAIL' | 'PASSWORD_RESET';

const HOUR_MS = 60 * 60_000;
const LIFETIME_MS: Readonly<Record<CodeKind, number>> = { VERIFY_EMAIL: 72 * HOUR_MS, PASSWORD_RESET: HOUR_MS };

/** For so long a late visitor is told that his link expired, and not that it never was one. */
const REMEMBERED_MS = 30 * 24 * HOUR_MS;

const SCHEMA = `
  CREATE TABLE IF NOT EXISTS accountCodes (
    digest TEXT PRIMARY KEY,
    kind TEXT NOT NULL,
    uid TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE,
    expiresAt INTEGER NOT NULL
  ) STRICT;
`;

/** The codes of mailed links. Each works once, and only its digest is stored. */
export class AccountCodes {
  readonly #database: DatabaseSync;

  constructor(database: DatabaseSync) {
    this.#database = database;
    database.exec(SCHEMA);
  }

  issue(kind: CodeKind, uid: string): string {
    const now = Date.now();
    this.#database.prepare('DELETE FROM accountCodes WHERE expiresAt < ?').run(now - REMEMBERED_MS);
    const code = randomBytes(32).toString('base64url');
    this.#database
      .prepare('INSERT INTO accountCodes (digest, kind, uid, expiresAt) VALUES (?, ?, ?, ?)')
      .run(digestOf(code), kind, uid, now + LIFETIME_MS[kind]);
    return code;
  }

  /** What a code is for, without using it up. */
  read(code: string): { kind: CodeKind; uid: string } {
    const row = this.#database.prepare('SELECT * FROM accountCodes WHERE digest = ?').get(digestOf(code));
    if (!row) throw new AuthRefusal('INVALID_OOB_CODE');
    if (Number(row.expiresAt) <= Date.now()) throw new AuthRefusal('EXPIRED_OOB_CODE');
    return { kind: row.kind === 'VERIFY_EMAIL' ? 'VERIFY_EMAIL' : 'PASSWORD_RESET', uid: String(row.uid) };
  }

  /** Uses a code up and tells whose it was. */
  take(code: string, kind: CodeKind): string {
    const found = this.read(code);
    if (found.kind !== kind) throw new AuthRefusal('INVALID_OOB_CODE');
    this.#database.prepare('DELETE FROM accountCodes WHERE digest = ?').run(digestOf(code));
    return found.uid;
  }

  withdraw(uid: string): void {
    this.#database.prepare('DELETE FROM accountCodes WHERE uid = ?').run(uid);
  }
}
