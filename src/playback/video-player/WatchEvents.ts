import { logFailure } from '@/platform/errorCode';

const VIEW_AFTER = 1000;
const END_WINDOW = 80;

type Answer = (() => unknown) | undefined;

/** Reports the view and the end of each source once. A callback that fails is called again. */
export class WatchEvents {
  onView: Answer;
  onFinish: Answer;
  #source = 0;
  #view: 'open' | 'asking' | 'counted' = 'open';
  #end: 'awaited' | 'possible' | 'told' = 'awaited';

  /** Resets the state for a new source. */
  restart(): void {
    this.#source += 1;
    this.#view = 'open';
    this.#end = 'awaited';
  }

  /** The source is loaded, so from now on it can end. */
  expectEnd(): void {
    if (this.#end === 'awaited') this.#end = 'possible';
  }

  /** After a seek back, the same source may end again. */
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
      // Call it after the player's event handler has returned.
      await Promise.resolve().then(this.onView);
      isCounted = true;
    } catch (error) {
      if (source === this.#source) logFailure('VIDEO VIEW', error);
    }
    if (source === this.#source) this.#view = isCounted ? 'counted' : 'open';
  }

  async #tellEnd(): Promise<void> {
    const source = this.#source;
    try {
      await this.onFinish?.();
    } catch (error) {
      logFailure('VIDEO FINISH', error);
      if (source === this.#source) this.#end = 'possible';
    }
  }
}
