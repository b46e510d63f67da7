import { errorCode } from '@/platform/errorCode';

const VIEW_AFTER = 1000;
const END_WINDOW = 80;

type Answer = (() => unknown) | undefined;

/** Tells once per source that it counts as seen, and that it has ended. Whoever is told may fail, and is told again. */
export class WatchEvents {
  onView: Answer;
  onFinish: Answer;
  #source = 0;
  #view: 'open' | 'asking' | 'counted' = 'open';
  #end: 'awaited' | 'possible' | 'told' = 'awaited';

  /** Another source: nothing has been seen of it yet. */
  restart(): void {
    this.#source += 1;
    this.#view = 'open';
    this.#end = 'awaited';
  }

  /** The source is loaded, so from now on it can end. */
  expectEnd(): void {
    if (this.#end === 'awaited') this.#end = 'possible';
  }

  /** Somebody went back: the same source may end once more. */
  expectEndAgain(): void {
    this.#end = 'possible';
  }

  watched(position: number, duration: number, playing: boolean): void {
    if (position >= VIEW_AFTER) void this.#countView();
    const left = duration - position;
    if (duration > 0 && !playing && left >= 0 && left <= END_WINDOW) this.ended();
  }

  ended(): void {
    if (this.#end !== 'possible') return;
    this.#end = 'told';
    void this.#tellEnd();
  }

  async #countView(): Promise<void> {
    if (this.#view !== 'open' || !this.onView) return;
    const source = this.#source;
    this.#view = 'asking';
    let isCounted = false;
    try {
      // Not inside the player's own event.
      await Promise.resolve().then(this.onView);
      isCounted = true;
    } catch (error) {
      if (source === this.#source) console.warn('VIDEO VIEW ERROR:', errorCode(error));
    }
    if (source === this.#source) this.#view = isCounted ? 'counted' : 'open';
  }

  async #tellEnd(): Promise<void> {
    const source = this.#source;
    try {
      await this.onFinish?.();
    } catch (error) {
      console.warn('VIDEO FINISH ERROR:', errorCode(error));
      if (source === this.#source) this.#end = 'possible';
    }
  }
}
