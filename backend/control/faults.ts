import { isStatus, Refusal, type Status } from '../errors.ts';

export interface Fault {
  target: string;
  times: number;
  /** Without a status the work is only late. */
  status?: Status;
  delayMs: number;
  /** The work is done and only its answer is lost. */
  after: boolean;
}

/** Failures and delays that a test ordered for the next uses of a target such as "functions/safetyAction". */
export class Faults {
  readonly #faults = new Map<string, Fault>();

  order(target: string, wanted: { times?: unknown; status?: unknown; delayMs?: unknown; after?: unknown }): void {
    const times = typeof wanted.times === 'number' ? wanted.times : 1;
    if (times <= 0) {
      this.#faults.delete(target);
      return;
    }
    const delayMs = typeof wanted.delayMs === 'number' ? wanted.delayMs : 0;
    const onlyLate = wanted.status === undefined && delayMs > 0;
    const status = isStatus(wanted.status) ? wanted.status : 'PERMISSION_DENIED';
    this.#faults.set(target, {
      target,
      times,
      delayMs,
      after: wanted.after === true,
      ...(onlyLate ? {} : { status }),
    });
  }

  clear(): void {
    this.#faults.clear();
  }

  /** Does the work of a target, unless a fault says otherwise. */
  async around<T>(target: string, work: () => T | Promise<T>): Promise<T> {
    const fault = this.#take(target);
    if (!fault) return work();
    if (fault.delayMs > 0) await new Promise((resolve) => setTimeout(resolve, fault.delayMs));
    if (!fault.status) return work();
    if (fault.after) await work();
    throw new Refusal(fault.status, `Ordered failure of ${target}.`);
  }

  #take(target: string): Fault | undefined {
    const fault = this.#faults.get(target);
    if (!fault) return undefined;
    fault.times -= 1;
    if (fault.times <= 0) this.#faults.delete(target);
    return fault;
  }
}
