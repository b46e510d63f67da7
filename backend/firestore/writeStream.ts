import type { JsonObject } from '../http/exchange.ts';
import type { Database, Identify } from './database.ts';
import type { Channel, Stream } from './webChannel.ts';

/** Clients want one with every answer and send it back, but nothing here depends on it. */
const STREAM_TOKEN = Buffer.from('written').toString('base64');

/** The commits of one client, strictly one after the other. */
export class WriteStream implements Stream {
  readonly #channel: Channel;
  readonly #database: Database;
  readonly #identify: Identify;
  #isOpen = true;
  #last: Promise<void> = Promise.resolve();

  constructor(channel: Channel, database: Database, identify: Identify) {
    this.#channel = channel;
    this.#database = database;
    this.#identify = identify;
    channel.send(JSON.stringify({ streamId: channel.id, streamToken: STREAM_TOKEN }));
  }

  receive({ writes }: JsonObject): void {
    // The first message only asks for the token. With an empty list the client takes its leave.
    if (!Array.isArray(writes) || writes.length === 0) return;
    this.#last = this.#last.then(() => this.#commit(writes));
  }

  close(): void {
    this.#isOpen = false;
  }

  async #commit(writes: readonly unknown[]): Promise<void> {
    // After a refusal the client sends all later commits again on a new stream. Here they must not count.
    if (!this.#isOpen) return;
    try {
      const result = await this.#database.commit(this.#identify(), writes);
      this.#channel.send(JSON.stringify({ streamToken: STREAM_TOKEN, ...result }));
    } catch (error) {
      this.#channel.fail(error);
    }
  }
}
