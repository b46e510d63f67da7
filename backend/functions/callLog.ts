export interface LoggedCall {
  readonly name: string;
  readonly uid: string | null;
  readonly data: unknown;
  readonly ok: boolean;
}

const MOST_KEPT = 500;

/** The latest callable calls, for tests that ask what the app sent. */
export class CallLog {
  #calls: LoggedCall[] = [];

  add(call: LoggedCall): void {
    this.#calls.push(call);
    if (this.#calls.length > MOST_KEPT) this.#calls.shift();
  }

  named(name: string | null): readonly LoggedCall[] {
    return name === null ? this.#calls : this.#calls.filter((call) => call.name === name);
  }

  clear(): void {
    this.#calls = [];
  }
}
