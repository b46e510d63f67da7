import type { DatabaseSync } from 'node:sqlite';
import type { Caller } from './access.ts';
import type { Faults } from './control/faults.ts';
import type { DocumentStore } from './firestore/model.ts';
import type { CallLog } from './functions/callLog.ts';

/** Everything one Firebase project holds. The app has one; tests may use others beside it. */
export interface Project {
  readonly id: string;
  /** Where the app reaches this backend: "http://localhost:4700". */
  readonly origin: string;
  readonly database: DatabaseSync;
  readonly store: DocumentStore;
  readonly accounts: Accounts;
  readonly objects: Objects;
  readonly outbox: Outbox;
  readonly review: Review;
  readonly faults: Faults;
  readonly calls: CallLog;
}

/** What the routes of every service get: the projects by id, opened on first use. Unknown ids are refused. */
export interface Projects {
  get(id: string): Project;
}

export type StaffRole = 'owner' | 'reviewer';

export interface Account {
  readonly uid: string;
  readonly email: string;
  readonly emailVerified: boolean;
  readonly disabled: boolean;
  readonly displayName: string | null;
  readonly photoUrl: string | null;
  readonly createdAt: number;
  readonly staff: StaffRole | null;
}

export interface NewAccount {
  uid?: string;
  email: string;
  password?: string;
  verified?: boolean;
  disabled?: boolean;
  displayName?: string;
  photoUrl?: string;
  staff?: StaffRole;
}

export interface Accounts {
  get(uid: string): Account | undefined;
  findByEmail(email: string): Account | undefined;
  create(account: NewAccount): Promise<Account>;
  /**
   * Who sends a request, by its `Authorization` header: null without one, UNAUTHENTICATED for a
   * token that is expired, altered, unsigned, or of a deleted or disabled account.
   */
  callerOf(authorization: string | undefined): Caller | null;
  clear(): void;
}

export interface StoredObject {
  /** The object's path in the project's bucket. */
  readonly path: string;
  readonly owner: string;
  /** What the bytes are, whatever the upload called them. */
  readonly contentType: string;
  readonly size: number;
  /** Where the bytes lie on this machine. */
  readonly file: string;
}

export interface Objects {
  /** One upload of this size and type by this person, to an address that lives shortly. */
  grant(upload: { uid: string; contentType: string; size: number; label: string }): { uploadUrl: string; uri: string };
  /** Stores bytes of our own, for seeds and tests. */
  put(path: string, bytes: Uint8Array, owner: string): StoredObject;
  /** By path or by "gs://" address. */
  get(pathOrUri: string): StoredObject | undefined;
  /** The web address under which everybody may load the object from now on. */
  publish(pathOrUri: string): string;
  remove(pathOrUri: string): void;
  clear(): void;
}

export interface Mail {
  readonly to: string;
  readonly subject: string;
  readonly text: string;
  readonly links: readonly string[];
  readonly code: string | null;
}

export interface Outbox {
  send(mail: { to: string; subject: string; text: string; links?: readonly string[]; code?: string }): void;
  /** Oldest first. */
  all(): readonly Mail[];
  clear(): void;
}

export type ReviewDecision = 'approved' | 'rejected' | 'flagged' | 'hidden';

export interface Review {
  /** "auto" approves by itself after a moment and releases what waits; "hold" waits for a decision. */
  setMode(mode: 'auto' | 'hold'): void;
  decide(path: string, decision: ReviewDecision): void;
  /** Approves everything that waits. */
  decideAll(): void;
  /** Does writes that start no review. */
  quietly<T>(work: () => T): T;
  /** Takes up the reviews that waited when the process ended. */
  start(): void;
  stop(): void;
}

/** The hosted services tell projects apart by key, bucket or path; locally each of them carries the project's id. */
export const LOCAL_KEY_PREFIX = 'local-key-';
export const LOCAL_BUCKET_SUFFIX = '.local-bucket';

/** The app's own project, when nobody names another one. */
export const LOCAL_PROJECT = 'korvex-local';

export function isProjectId(id: string): boolean {
  return /^[a-z][a-z0-9-]{2,40}$/.test(id);
}
