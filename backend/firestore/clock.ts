import { Timestamp } from './model.ts';

/** Gives each commit a later time than all before it, also when the machine's clock was set back. */
export class CommitClock {
  #last: number;

  constructor(last: Timestamp) {
    this.#last = toMicros(last);
  }

  next(): Timestamp {
    this.#last = Math.max(Date.now() * 1000, this.#last + 1);
    return fromMicros(this.#last);
  }
}

export function toMicros({ seconds, nanos }: Timestamp): number {
  return seconds * 1e6 + nanos / 1000;
}

export function fromMicros(micros: number): Timestamp {
  const seconds = Math.floor(micros / 1e6);
  return new Timestamp(seconds, (micros - seconds * 1e6) * 1000);
}
