import type { Caller } from '../access/viewer.ts';
import { encodeTime } from './codec.ts';
import type { Database } from './database.ts';
import type { Changed } from './listeners.ts';
import { DOCUMENT_ID, type Filter, type Query, Reference, type StoredDocument, type Visible } from './model.ts';

/** Whom a target's documents are for. */
export interface Client {
  readonly database: Database;
  readonly caller: Caller | null;
  send(message: string): void;
}

/** What a client listens to: one document, or the result of a query. */
export interface Target {
  /** The path of the document or of the query's collection. */
  readonly path: string;
  /** Tells everything that belongs to the target. */
  start(): void;
  /** Tells the difference. */
  update(changed: Changed): void;
}

export class DocumentTarget implements Target {
  readonly path: string;
  readonly #client: Client;
  readonly #id: number;

  constructor(client: Client, id: number, path: string) {
    this.path = path;
    this.#client = client;
    this.#id = id;
  }

  start(): void {
    // If nothing is sent before the target is current, the client takes the document for missing.
    this.#show();
  }

  update(): void {
    if (!this.#show()) tellDeletion(this.#client, this.path, this.#id);
  }

  /** Sends the document if it exists, and returns whether it does. */
  #show(): boolean {
    const document = this.#client.database.get(this.#client.caller, this.path);
    if (document) tellChange(this.#client, document, 'targetIds', this.#id);
    return document !== undefined;
  }
}

export class QueryTarget implements Target {
  readonly path: string;
  readonly #client: Client;
  readonly #id: number;
  readonly #query: Query;
  /** The paths of the documents that the client has been told belong to the target. */
  readonly #shown = new Set<string>();

  constructor(client: Client, id: number, query: Query) {
    this.path = query.collection;
    this.#client = client;
    this.#id = id;
    this.#query = query;
  }

  start(): void {
    for (const document of this.#store.find(this.#query, this.#visible())) this.#show(document);
  }

  update(changed: Changed): void {
    const visible = this.#visible();
    const matching = [...changed.keys()].flatMap((path) => this.#store.find(this.#only(path), visible));
    const shown = [...changed.keys()].filter((path) => this.#shown.has(path));
    if (matching.length === 0 && shown.length === 0) return;
    if (this.#query.limit === undefined) this.#replace(shown, matching, changed, visible);
    // What enters or leaves moves documents across the limit that did not change themselves.
    else this.#replace([...this.#shown], this.#store.find(this.#query, visible), changed, visible);
  }

  #replace(before: readonly string[], after: readonly StoredDocument[], changed: Changed, visible: Visible): void {
    const staying = new Set(after.map((document) => document.path));
    for (const path of before) {
      if (!staying.has(path)) this.#hide(path, visible);
    }
    for (const document of after) {
      if (changed.has(document.path) || !this.#shown.has(document.path)) this.#show(document);
    }
  }

  #show(document: StoredDocument): void {
    this.#shown.add(document.path);
    tellChange(this.#client, document, 'targetIds', this.#id);
  }

  #hide(path: string, visible: Visible): void {
    this.#shown.delete(path);
    const document = this.#store.get(path);
    if (!document) tellDeletion(this.#client, path, this.#id);
    // The client needs the new content, else it takes the document for a match that it must ask about.
    else if (visible(document)) tellChange(this.#client, document, 'removedTargetIds', this.#id);
    else tellAbsence(this.#client, path, this.#id);
  }

  /** The same query, asked of one document. */
  #only(path: string): Query {
    const isIt: Filter = { field: DOCUMENT_ID, op: '==', value: new Reference(path) };
    const { where } = this.#query;
    return { ...this.#query, where: where ? { all: [where, isIt] } : isIt, limit: undefined };
  }

  #visible(): Visible {
    return this.#client.database.access.visibleTo(this.#client.caller, this.#store);
  }

  get #store() {
    return this.#client.database.project.store;
  }
}

function tellChange(
  client: Client,
  document: StoredDocument,
  role: 'targetIds' | 'removedTargetIds',
  id: number,
): void {
  client.send(`{"documentChange":{"document":${client.database.textOf(document)},"${role}":[${id}]}}`);
}

function tellDeletion(client: Client, path: string, id: number): void {
  tellAbsence(client, path, id, encodeTime(client.database.listeners.time));
}

/** Without a time, the client forgets the document instead of remembering that it was deleted. */
function tellAbsence(client: Client, path: string, id: number, readTime?: string): void {
  const document = client.database.codec.nameOf(path);
  client.send(JSON.stringify({ documentDelete: { document, removedTargetIds: [id], readTime } }));
}
