import type { Caller } from '../access/viewer.ts';
import { asRefusal } from '../errors.ts';
import { isObject, type JsonObject } from '../http/exchange.ts';
import { encodeTime, listOf, malformed, numberOf } from './codec.ts';
import type { Database, Identify } from './database.ts';
import { limitsFor } from './limits.ts';
import type { Listener } from './listeners.ts';
import { type Client, DocumentTarget, QueryTarget, type Target } from './targets.ts';
import type { Channel, Stream } from './webChannel.ts';

/** Everything that one client listens to. */
export class ListenStream implements Stream, Client {
  readonly database: Database;
  readonly #identify: Identify;
  readonly #channel: Channel;
  readonly #listeners = new Map<number, Listener>();
  /** Whose listeners these are. A user may have several connections; without a sign-in each is on its own. */
  readonly #owner: unknown;
  #isSettled = true;

  constructor(channel: Channel, database: Database, identify: Identify) {
    this.#channel = channel;
    this.database = database;
    this.#identify = identify;
    this.#owner = identify()?.uid ?? this;
  }

  get caller(): Caller | null {
    return this.#identify();
  }

  receive({ addTarget, removeTarget }: JsonObject): void {
    if (isObject(addTarget)) this.#add(numberOf(addTarget.targetId), addTarget);
    if (typeof removeTarget === 'number') this.#remove(removeTarget);
  }

  close(): void {
    for (const id of [...this.#listeners.keys()]) this.#drop(id);
  }

  send(message: string): void {
    this.#isSettled = false;
    this.#channel.send(message);
  }

  #add(id: number, request: JsonObject): void {
    this.#tell('ADD', id);
    this.#start(id, request).catch((error: unknown) => this.#refuse(id, error));
  }

  async #start(id: number, request: JsonObject): Promise<void> {
    const target = this.#targetOf(id, request);
    const listener: Listener = {
      path: target.path,
      update: (changed) => target.update(changed),
      fail: (error) => this.#refuse(id, error),
      settle: () => this.#settle(),
    };
    this.#drop(id);
    this.database.listeners.reserve(this.#owner, limitsFor(this.caller).listeners);
    this.#listeners.set(id, listener);
    await this.database.read(() => {
      // After a read that was held up, the client may have lost interest.
      if (this.#listeners.get(id) !== listener) return;
      const { listeners } = this.database;
      listeners.flush();
      // A client that comes back may still show what was deleted meanwhile.
      if (request.resumeToken !== undefined || request.readTime !== undefined) this.#tell('RESET', id);
      listeners.add(listener);
      target.start();
      const readTime = encodeTime(listeners.time);
      this.#tell('CURRENT', id, { readTime, resumeToken: Buffer.from(readTime).toString('base64') });
      this.#settle();
    });
  }

  #targetOf(id: number, { documents, query }: JsonObject): Target {
    const { codec } = this.database;
    if (isObject(documents)) {
      const [name] = listOf(documents.documents);
      return new DocumentTarget(this, id, codec.documentPathOf(name));
    }
    if (!isObject(query)) throw malformed('target');
    return new QueryTarget(this, id, this.database.queryOf(codec.pathOf(query.parent), query.structuredQuery));
  }

  #remove(id: number): void {
    this.#drop(id);
    this.#tell('REMOVE', id);
  }

  #refuse(id: number, error: unknown): void {
    const { status, grpcCode, message } = asRefusal(error);
    this.#drop(id);
    // The client starts anew with a fresh token, where a refused target would be lost for good.
    if (status === 'UNAUTHENTICATED') this.#channel.fail(error);
    else this.#tell('REMOVE', id, { cause: { code: grpcCode, message } });
  }

  #drop(id: number): void {
    const listener = this.#listeners.get(id);
    if (!listener) return;
    this.#listeners.delete(id);
    this.database.listeners.remove(listener);
    this.database.listeners.release(this.#owner);
  }

  #tell(targetChangeType: 'ADD' | 'RESET' | 'CURRENT' | 'REMOVE', id: number, more: JsonObject = {}): void {
    this.send(JSON.stringify({ targetChange: { targetChangeType, targetIds: [id], ...more } }));
  }

  /** Says that everything told so far belongs together. Only then the client shows it. */
  #settle(): void {
    if (this.#isSettled) return;
    this.send(JSON.stringify({ targetChange: { readTime: encodeTime(this.database.listeners.time) } }));
    this.#isSettled = true;
  }
}
