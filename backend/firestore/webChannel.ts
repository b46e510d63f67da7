import { randomUUID } from 'node:crypto';
import type { ServerResponse } from 'node:http';
import { asRefusal, Refusal } from '../errors.ts';
import type { JsonObject } from '../http/exchange.ts';

/** What lies above a channel: it takes the client's messages in their order and is told when the client has gone. */
export interface Stream {
  receive(message: JsonObject): void;
  close(): void;
}

/** The client gives a silent connection up after one and a half times this. */
export const SILENCE_MS = 30_000;
const BEAT_MS = 25_000;
const BEATS_WITHOUT_CLIENT = 5;

const LONGEST_FRAME = 64 * 1024;
/** Then the client has to ask again, and by that says what has arrived. */
const LONGEST_RESPONSE = 1024 * 1024;
/** A client for which so much waits has to start anew. */
const MOST_WAITING = 64 * 1024 * 1024;
/** How far messages of the client may be ahead of one that is still on its way. */
const FURTHEST_AHEAD = 1000;

const NOTHING_NEW = '"noop"';

interface Outlet {
  readonly response: ServerResponse;
  /** Something between us holds back what is not complete: each frame needs a response of its own. */
  readonly single: boolean;
  written: number;
  full: boolean;
}

/**
 * One client's two-way connection over plain requests. Its messages come with its POSTs; ours go
 * out through a GET that it holds open, and are kept until it says that they have arrived.
 */
export class Channel {
  readonly id = randomUUID();
  readonly #onClose: () => void;
  readonly #heart = setInterval(() => this.#beat(), BEAT_MS).unref();
  #beatsWithoutClient = 0;
  #stream: Stream | undefined;

  #nextIncoming = 0;
  readonly #early = new Map<number, JsonObject>();

  /** Texts that have not arrived for all we know; the last of them has the number `#lastId`. */
  #waiting: string[] = [];
  #waitingLength = 0;
  #lastId = 0;
  #sentId = 0;
  #outlet: Outlet | undefined;
  #willPump = false;

  constructor(onClose: () => void) {
    this.#onClose = onClose;
  }

  connect(stream: Stream): void {
    this.#stream = stream;
  }

  /** Takes a message as JSON text: one text often goes to many clients. */
  send(text: string): void {
    this.#lastId += 1;
    this.#waiting.push(text);
    this.#waitingLength += text.length;
    if (this.#waitingLength > MOST_WAITING) this.close();
    else this.#pumpSoon();
  }

  /** Takes messages of the client with their numbers. */
  receive(messages: Iterable<[number, JsonObject]>): void {
    this.#beatsWithoutClient = 0;
    for (const [number, message] of messages) {
      if (number > this.#nextIncoming + FURTHEST_AHEAD) throw new Refusal('INVALID_ARGUMENT', 'Messages are missing.');
      // A request repeated after a lost answer brings again what was taken before.
      if (number >= this.#nextIncoming) this.#early.set(number, message);
    }
    for (let next = this.#early.get(this.#nextIncoming); next; next = this.#early.get(this.#nextIncoming)) {
      this.#early.delete(this.#nextIncoming);
      this.#nextIncoming += 1;
      try {
        this.#stream?.receive(next);
      } catch (error) {
        this.fail(error);
      }
    }
  }

  /** Ends the stream. The client closes the channel when the error arrives, and ignores what it may still get. */
  fail(error: unknown): void {
    const { httpStatus, status, message } = asRefusal(error);
    this.send(JSON.stringify({ error: { code: httpStatus, status, message } }));
    this.#stream?.close();
    this.#stream = undefined;
  }

  /** With this a POST is answered. By it the client notices that its GET died on the way. */
  status(): [hasOutlet: 0 | 1, lastId: number, waitingLength: number] {
    return [this.#outlet ? 1 : 0, this.#lastId, this.#waitingLength];
  }

  acknowledge(id: number): void {
    const arrived = this.#waiting.length - (this.#lastId - id);
    for (const text of this.#waiting.splice(0, Math.max(0, arrived))) this.#waitingLength -= text.length;
  }

  /** From now on messages leave through this response, beginning with those after `arrivedId`. */
  attach(response: ServerResponse, arrivedId: number, single: boolean): void {
    this.#detach();
    this.#beatsWithoutClient = 0;
    this.acknowledge(arrivedId);
    this.#sentId = this.#lastId - this.#waiting.length;
    const outlet: Outlet = { response, single, written: 0, full: false };
    this.#outlet = outlet;
    response.on('drain', () => {
      outlet.full = false;
      this.#pump();
    });
    response.on('close', () => {
      if (this.#outlet === outlet) this.#outlet = undefined;
    });
    // A first byte that comes late is a sign to the client that responses are held back on their way.
    if (this.#waiting.length === 0 && !single) this.send(NOTHING_NEW);
    this.#pump();
  }

  close(): void {
    clearInterval(this.#heart);
    this.#detach();
    this.#waiting = [];
    this.#waitingLength = 0;
    this.#onClose();
    this.#stream?.close();
    this.#stream = undefined;
  }

  #beat(): void {
    if (this.#outlet) {
      this.send(NOTHING_NEW);
      return;
    }
    this.#beatsWithoutClient += 1;
    if (this.#beatsWithoutClient === BEATS_WITHOUT_CLIENT) this.close();
  }

  #detach(): void {
    this.#outlet?.response.end();
    this.#outlet = undefined;
  }

  /** Messages that are sent in one go travel in one frame. */
  #pumpSoon(): void {
    if (this.#willPump) return;
    this.#willPump = true;
    queueMicrotask(() => {
      this.#willPump = false;
      this.#pump();
    });
  }

  #pump(): void {
    while (this.#outlet && !this.#outlet.full && this.#sentId < this.#lastId) {
      const frame = frameOf(this.#nextEntries());
      this.#outlet.full = !this.#outlet.response.write(frame);
      this.#outlet.written += frame.length;
      if (this.#outlet.single || this.#outlet.written > LONGEST_RESPONSE) this.#detach();
    }
  }

  #nextEntries(): string {
    const entries: string[] = [];
    let length = 0;
    for (const text of this.#waiting.slice(this.#sentId - this.#lastId)) {
      this.#sentId += 1;
      entries.push(`[${this.#sentId},[${text}]]`);
      length += text.length;
      if (length > LONGEST_FRAME) break;
    }
    return `[${entries.join(',')}]`;
  }
}

/** The length counts UTF-16 units as the client's own texts do. With bytes, a record with accents would never arrive. */
export function frameOf(json: string): string {
  return `${json.length}\n${json}`;
}
