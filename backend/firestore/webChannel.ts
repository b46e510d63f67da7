import { randomUUID } from 'node:crypto';
import type { ServerResponse } from 'node:http';
import { asRefusal, Refusal } from '../errors.ts';
import { type JsonObject, parseJsonObject } from '../http/exchange.ts';
import { SIGNED_OUT } from './limits.ts';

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
/** A longer response is ended, so that the client's next request acknowledges what has arrived. */
const LONGEST_RESPONSE = 1024 * 1024;
/** How far messages of the client may be ahead of one that is still on its way. */
const FURTHEST_AHEAD = 1000;

const NOTHING_NEW = '"noop"';

interface Outlet {
  readonly response: ServerResponse;
  /** A proxy buffers unfinished responses, so each frame needs a response of its own. */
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
  /** Raised once the client's token has been checked. */
  limits = SIGNED_OUT;
  readonly #onClose: () => void;
  readonly #heart = setInterval(() => this.#beat(), BEAT_MS).unref();
  #beatsWithoutClient = 0;
  #stream: Stream | undefined;

  #nextIncoming = 0;
  /** Kept as bytes: parsed JSON can take over twenty times the memory of its text. */
  readonly #early = new Map<number, Buffer>();
  #earlySize = 0;

  /** Messages that the client has not acknowledged; the last of them has the number `#lastId`. */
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
    if (this.#waitingLength > this.limits.unacknowledged) this.close();
    else this.#pumpSoon();
  }

  /** Takes the client's messages as JSON texts with their numbers, and passes them on in order. */
  receive(messages: Iterable<[number, string]>): void {
    this.#beatsWithoutClient = 0;
    for (const [number, text] of messages) {
      // A lower number was taken before: the client repeats a request whose answer was lost.
      if (number === this.#nextIncoming) this.#deliverFrom(text);
      else if (number > this.#nextIncoming) this.#keepEarly(number, text);
    }
  }

  #keepEarly(number: number, text: string): void {
    if (this.#early.has(number)) return;
    const size = this.#earlySize + Buffer.byteLength(text);
    if (number > this.#nextIncoming + FURTHEST_AHEAD || size > this.limits.early) {
      throw new Refusal('INVALID_ARGUMENT', 'Messages are missing.');
    }
    this.#early.set(number, Buffer.from(text));
    this.#earlySize = size;
  }

  /** Passes on the message whose turn it is, then the early ones that waited for it. */
  #deliverFrom(first: string): void {
    for (let text: string | undefined = first; text !== undefined; text = this.#takeEarly()) {
      this.#nextIncoming += 1;
      try {
        this.#stream?.receive(parseJsonObject(text));
      } catch (error) {
        this.fail(error);
      }
    }
  }

  #takeEarly(): string | undefined {
    const bytes = this.#early.get(this.#nextIncoming);
    this.#early.delete(this.#nextIncoming);
    this.#earlySize -= bytes?.length ?? 0;
    return bytes?.toString();
  }

  /** Ends the stream. The client closes the channel when the error arrives, and ignores what it may still get. */
  fail(error: unknown): void {
    const { httpStatus, status, message } = asRefusal(error);
    this.send(JSON.stringify({ error: { code: httpStatus, status, message } }));
    this.#stream?.close();
    this.#stream = undefined;
  }

  /** The answer to a POST. It lets the client notice that its GET has been cut. */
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
