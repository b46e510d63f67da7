import { mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import { Accounts } from './auth/accounts.ts';
import { Outbox } from './auth/outbox.ts';
import { Faults } from './control/faults.ts';
import { finishDeletions } from './deletion/deleteAccount.ts';
import { Refusal } from './errors.ts';
import { ReadCount } from './firestore/readCount.ts';
import { DocumentStore } from './firestore/store.ts';
import { CallLog } from './functions/callLog.ts';
import { ChannelIndex } from './functions/channels/channelIndex.ts';
import { Renders } from './functions/render/renders.ts';
import { LOCAL_PROJECT, type Project, type Projects } from './project.ts';
import { StoredObjects } from './storage/objects.ts';
import { keepCommentsCounts } from './workers/commentsCount.ts';
import { withdrawEndedStories } from './workers/endedStories.ts';
import { keepLevels } from './workers/levels.ts';
import { keepLikes } from './workers/likes.ts';
import { MessageWorker } from './workers/messages/worker.ts';
import { Quiet } from './workers/quiet.ts';
import { keepQuotations } from './workers/quotations.ts';
import { ReviewWorker } from './workers/review.ts';
import { keepSearchFields } from './workers/searchFields.ts';
import { keepNewestNotices, removeNoticesOfDeletedComments } from './workers/sentNotices.ts';
import { keepThreadCounts } from './workers/threadCounts.ts';
import { keepUsedIds } from './workers/usedIds.ts';

export const IN_MEMORY = ':memory:';

interface Settings {
  /** The database file, or ":memory:". */
  data: string;
  origin: string;
  /** Whether any project may be named. Each makes files of its own, so strangers could fill the disk with them. */
  takesOthers: boolean;
}

interface OpenProject extends Project {
  close(): void;
}

/**
 * Opens projects on first use. The app's own project is the database file named in the settings,
 * another one a file beside it; uploaded bytes and rendered videos lie in folders next to each.
 */
export class LocalProjects implements Projects {
  readonly #settings: Settings;
  readonly #open = new Map<string, OpenProject>();

  constructor(settings: Settings) {
    this.#settings = settings;
  }

  get(id: string): Project {
    const known = this.#open.get(id);
    if (known) return known;
    const isTaken = id === LOCAL_PROJECT || (this.#settings.takesOthers && /^[a-z][a-z0-9-]{2,40}$/.test(id));
    if (!isTaken) throw new Refusal('NOT_FOUND', `There is no project "${id}".`);
    const project = openProject(id, this.#fileOf(id), this.#settings.origin);
    this.#open.set(id, project);
    return project;
  }

  close(): void {
    for (const project of this.#open.values()) project.close();
    this.#open.clear();
  }

  #fileOf(id: string): string {
    const { data } = this.#settings;
    return id === LOCAL_PROJECT || data === IN_MEMORY ? data : `${data}.${id}`;
  }
}

function openProject(id: string, file: string, origin: string): OpenProject {
  const inMemory = file === IN_MEMORY;
  if (!inMemory) mkdirSync(dirname(file), { recursive: true });
  const filesFolder = inMemory ? mkdtempSync(join(tmpdir(), 'korvex-')) : `${file}-files`;
  const database = new DatabaseSync(file);
  const store = new DocumentStore(database);
  followOrigin(database, store, origin);
  const accounts = new Accounts(database, id);
  const objects = new StoredObjects({ database, folder: filesFolder, projectId: id, origin });
  const renders = new Renders(`${filesFolder}-renders`);
  const quiet = new Quiet();
  const review = new ReviewWorker(store, objects, quiet);
  review.start();
  const keepers = [
    keepCommentsCounts,
    keepThreadCounts,
    keepUsedIds,
    keepLikes,
    keepNewestNotices,
    removeNoticesOfDeletedComments,
    keepQuotations,
    keepSearchFields,
  ].map((keep) => keep(store));
  const stopStories = withdrawEndedStories(store, objects);
  const messages = new MessageWorker(store);
  messages.start();
  const stopLevels = keepLevels(store, quiet);
  // After the workers have started, so that they see its changes.
  finishDeletions({ accounts, store, objects, renders });
  return {
    id,
    origin,
    database,
    store,
    accounts,
    channels: new ChannelIndex(store),
    objects,
    renders,
    outbox: new Outbox(database),
    review,
    quiet,
    reads: new ReadCount(),
    faults: new Faults(),
    calls: new CallLog(),
    close() {
      review.stop();
      for (const stop of keepers) stop();
      stopStories();
      messages.stop();
      stopLevels();
      renders.close();
      if (inMemory) renders.clear();
      database.close();
      if (inMemory) rmSync(filesFolder, { recursive: true, force: true });
    },
  };
}

/** Records hold whole web addresses of local media: when this machine is reached under another one, they move along. */
function followOrigin(database: DatabaseSync, store: DocumentStore, origin: string): void {
  database.exec('CREATE TABLE IF NOT EXISTS settings (name TEXT PRIMARY KEY, value TEXT NOT NULL) STRICT');
  const before = database.prepare("SELECT value FROM settings WHERE name = 'origin'").get()?.value;
  if (before === origin) return;
  if (typeof before === 'string') store.rebase(before, origin);
  database.prepare("INSERT OR REPLACE INTO settings VALUES ('origin', ?)").run(origin);
}
