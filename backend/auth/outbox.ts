import type { DatabaseSync } from 'node:sqlite';

export interface Mail {
  readonly to: string;
  readonly subject: string;
  readonly text: string;
  readonly links: readonly string[];
  readonly code: string | null;
}

const SCHEMA = `
  CREATE TABLE IF NOT EXISTS mails (
    id INTEGER PRIMARY KEY,
    recipient TEXT NOT NULL,
    subject TEXT NOT NULL,
    text TEXT NOT NULL,
    links TEXT NOT NULL,
    code TEXT
  ) STRICT;
`;

const MOST_KEPT = 500;

/** Mails that nobody delivers: they are read on the page "/local-mail". */
export class Outbox {
  readonly #database: DatabaseSync;

  constructor(database: DatabaseSync) {
    this.#database = database;
    database.exec(SCHEMA);
  }

  send(mail: { to: string; subject: string; text: string; links?: readonly string[]; code?: string }): void {
    const { lastInsertRowid } = this.#database
      .prepare('INSERT INTO mails (recipient, subject, text, links, code) VALUES (?, ?, ?, ?, ?)')
      .run(mail.to, mail.subject, mail.text, JSON.stringify(mail.links ?? []), mail.code ?? null);
    this.#database.prepare('DELETE FROM mails WHERE id <= ?').run(Number(lastInsertRowid) - MOST_KEPT);
  }

  /** Oldest first. */
  all(): readonly Mail[] {
    const rows = this.#database.prepare('SELECT * FROM mails ORDER BY id').all();
    return rows.map((row) => ({
      to: String(row.recipient),
      subject: String(row.subject),
      text: String(row.text),
      links: JSON.parse(String(row.links)),
      code: row.code === null ? null : String(row.code),
    }));
  }

  clear(): void {
    this.#database.exec('DELETE FROM mails');
  }
}
