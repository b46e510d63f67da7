import { isStatus, Refusal, type Status } from '../errors.ts';

interface Fault {
  times: number;
  /** Without a status the work is only late. */
  status: Status | undefined;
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
    const { status = delayMs > 0 ? undefined : 'PERMISSION_DENIED' } = wanted;
    if (status !== undefined && !isStatus(status)) throw new Refusal('INVALID_ARGUMENT', `"${status}" is no status.`);
    this.#faults.set(target, { times, status, delayMs, after: wanted.after === true });
  }

  /** Whether the order still waits for a use of its target. */
  isWaiting(target: string): boolean {
    return this.#faults.has(target);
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
