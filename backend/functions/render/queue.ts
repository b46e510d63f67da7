import { failure } from './failures.ts';

/** Lets a few renders run at once and a few more wait in order. Of each user one runs and one waits; others are refused. */
export class RenderQueue {
  readonly #atOnce: number;
  readonly #mostWaiting: number;
  /** The users whose renders run. */
  readonly #running = new Set<string>();
  readonly #waiting = new Map<string, () => void>();

  constructor({ atOnce, waiting }: { atOnce: number; waiting: number }) {
    this.#atOnce = atOnce;
    this.#mostWaiting = waiting;
  }

  async run<T>(uid: string, work: () => Promise<T>): Promise<T> {
    if (this.#mayStart(uid)) this.#running.add(uid);
    else if (this.#waiting.has(uid) || this.#waiting.size >= this.#mostWaiting) throw failure('busy');
    else await new Promise<void>((go) => this.#waiting.set(uid, go));
    try {
      return await work();
    } finally {
      this.#running.delete(uid);
      this.#startNext();
    }
  }

  #mayStart(uid: string): boolean {
    return this.#running.size < this.#atOnce && !this.#running.has(uid);
  }

  #startNext(): void {
    for (const [uid, go] of this.#waiting) {
      if (!this.#mayStart(uid)) continue;
      this.#waiting.delete(uid);
      this.#running.add(uid);
      go();
    }
  }
}
