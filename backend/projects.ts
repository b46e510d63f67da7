import { mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import { SqliteAccounts } from './auth/accounts.ts';
import { SqliteOutbox } from './auth/outbox.ts';
import { Faults } from './control/faults.ts';
import { Refusal } from './errors.ts';
import { SqliteDocumentStore } from './firestore/store.ts';
import { CallLog } from './functions/callLog.ts';
import { isProjectId, LOCAL_PROJECT, type Project, type Projects } from './project.ts';
import { FileObjects } from './storage/objects.ts';
import { ReviewWorker } from './workers/review.ts';

export const IN_MEMORY = ':memory:';

interface OpenProject extends Project {
  close(): void;
}

/**
 * Opens projects on first use. The app's own project is the database file named in the settings,
 * another one a file beside it; uploaded bytes lie in a folder next to each.
 */
export class LocalProjects implements Projects {
  readonly #data: string;
  readonly #origin: string;
  readonly #open = new Map<string, OpenProject>();

  constructor(data: string, origin: string) {
    this.#data = data;
    this.#origin = origin;
  }

  get(id: string): Project {
    const known = this.#open.get(id);
    if (known) return known;
    if (!isProjectId(id)) throw new Refusal('NOT_FOUND', `There is no project "${id}".`);
    const project = openProject(id, this.#fileOf(id), this.#origin);
    this.#open.set(id, project);
    return project;
  }

  close(): void {
    for (const project of this.#open.values()) project.close();
    this.#open.clear();
  }

  #fileOf(id: string): string {
    return id === LOCAL_PROJECT || this.#data === IN_MEMORY ? this.#data : `${this.#data}.${id}`;
  }
}

function openProject(id: string, file: string, origin: string): OpenProject {
  const inMemory = file === IN_MEMORY;
  if (!inMemory) mkdirSync(dirname(file), { recursive: true });
  const filesFolder = inMemory ? mkdtempSync(join(tmpdir(), 'korvex-')) : `${file}-files`;
  const database = new DatabaseSync(file);
  const store = new SqliteDocumentStore(database);
  followOrigin(database, store, origin);
  const accounts = new SqliteAccounts(database, id);
  const objects = new FileObjects({ database, folder: filesFolder, projectId: id, origin });
  const review = new ReviewWorker(store, objects);
  review.start();
  return {
    id,
    origin,
    database,
    store,
    accounts,
    objects,
    outbox: new SqliteOutbox(database),
    review,
    faults: new Faults(),
    calls: new CallLog(),
    close() {
      review.stop();
      database.close();
      if (inMemory) rmSync(filesFolder, { recursive: true, force: true });
    },
  };
}

/** Records hold whole web addresses of local media: when this machine is reached under another one, they move along. */
function followOrigin(database: DatabaseSync, store: SqliteDocumentStore, origin: string): void {
  database.exec('CREATE TABLE IF NOT EXISTS settings (name TEXT PRIMARY KEY, value TEXT NOT NULL) STRICT');
  const before = database.prepare("SELECT value FROM settings WHERE name = 'origin'").get()?.value;
  if (before === origin) return;
  if (typeof before === 'string') store.rebase(before, origin);
  database.prepare("INSERT OR REPLACE INTO settings VALUES ('origin', ?)").run(origin);
}
