export interface LoggedCall {
  readonly name: string;
  readonly uid: string | null;
  readonly data: unknown;
  readonly ok: boolean;
}

/** The latest callable calls, for tests that ask what the app sent. */
export class CallLog {
  #calls: LoggedCall[] = [];

  add(call: LoggedCall): void {
    this.#calls.push(call);
    if (this.#calls.length > 2000) this.#calls = this.#calls.slice(-1000);
  }

  named(name: string | null): readonly LoggedCall[] {
    return name === null ? this.#calls : this.#calls.filter((call) => call.name === name);
  }

  clear(): void {
    this.#calls = [];
  }
}
