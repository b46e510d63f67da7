import type { Caller, checkCommit, mayRead, visibleTo } from '../access/table.ts';
import type { JsonObject } from '../http/exchange.ts';
import type { Project } from '../project.ts';
import { Codec } from './codec.ts';
import { Listeners } from './listeners.ts';
import type { StoredDocument } from './model.ts';
import { decodeWrites, encodeCommit } from './writeCodec.ts';

/** Who may read and write what. */
export interface Access {
  readonly mayRead: typeof mayRead;
  readonly visibleTo: typeof visibleTo;
  readonly checkCommit: typeof checkCommit;
}

/**
 * Who holds a connection, asked anew for everything he does there: meanwhile his token may have
 * expired, his account may have been closed or his address verified.
 */
export type Identify = () => Caller | null;

/** One project's documents as all its clients share them. */
export class Database {
  readonly project: Project;
  readonly access: Access;
  readonly codec: Codec;
  readonly listeners: Listeners;
  readonly #texts = new WeakMap<StoredDocument, string>();

  constructor(project: Project, access: Access) {
    this.project = project;
    this.access = access;
    this.codec = new Codec(project.id);
    this.listeners = new Listeners(project.store);
  }

  /** Many clients are told of the same document: it is put into words once. */
  textOf(document: StoredDocument): string {
    const known = this.#texts.get(document);
    if (known !== undefined) return known;
    const text = JSON.stringify(this.codec.encodeDocument(document));
    this.#texts.set(document, text);
    return text;
  }

  /** Makes a read that tests may order to fail. */
  read<T>(work: () => T): Promise<T> {
    return this.project.faults.around('firestore/read', work);
  }

  async commit(caller: Caller | null, json: unknown): Promise<JsonObject> {
    const { faults, store } = this.project;
    const writes = decodeWrites(this.codec, json);
    const result = await faults.around('firestore/write', () =>
      store.commit(writes, (commit) => this.access.checkCommit(caller, commit, store)),
    );
    return encodeCommit(this.codec, writes, result);
  }
}
