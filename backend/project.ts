import type { DatabaseSync } from 'node:sqlite';
import type { Accounts } from './auth/accounts.ts';
import type { Outbox } from './auth/outbox.ts';
import type { Faults } from './control/faults.ts';
import type { ReadCount } from './firestore/readCount.ts';
import type { DocumentStore } from './firestore/store.ts';
import type { CallLog } from './functions/callLog.ts';
import type { ChannelIndex } from './functions/channels/channelIndex.ts';
import type { Renders } from './functions/render/renders.ts';
import type { StoredObjects } from './storage/objects.ts';
import type { Quiet } from './workers/quiet.ts';
import type { ReviewWorker } from './workers/review.ts';

/** Everything one Firebase project holds. The app has one; tests may use others beside it. */
export interface Project {
  readonly id: string;
  /** Where the app reaches this backend: "http://localhost:4700". */
  readonly origin: string;
  readonly database: DatabaseSync;
  readonly store: DocumentStore;
  readonly accounts: Accounts;
  readonly channels: ChannelIndex;
  readonly objects: StoredObjects;
  readonly renders: Renders;
  readonly outbox: Outbox;
  readonly review: ReviewWorker;
  readonly quiet: Quiet;
  readonly reads: ReadCount;
  readonly faults: Faults;
  readonly calls: CallLog;
}

/** What the routes of every service get: the projects by id, opened on first use. Unknown ids are refused. */
export interface Projects {
  get(id: string): Project;
}

/** The hosted services tell projects apart by key, bucket or path; locally each of them carries the project's id. */
export const LOCAL_KEY_PREFIX = 'local-key-';
export const LOCAL_BUCKET_SUFFIX = '.local-bucket';

/** The app's own project, when nobody names another one. */
export const LOCAL_PROJECT = 'korvex-local';
