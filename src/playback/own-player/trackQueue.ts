import type { TrackDirection } from '@/platform/video/trackButtons';
import { nativePlaybackQueue } from '../nativePlaybackQueue';
import type { PlaybackItem } from '../playbackItem';

const MOST_HISTORY = 50;

export interface TrackAvailability {
  previous: boolean;
  next: boolean;
}

/** What was played before the current video, and what comes after it. */
export class NativeTrackQueue {
  readonly #canPlay: (item: PlaybackItem) => boolean;
  #current: PlaybackItem | null = null;
  #history: PlaybackItem[] = [];
  #upcoming: PlaybackItem[] = [];
  /** After "previous": the item that was playing, which stays first in the queue. */
  #returnTrack: PlaybackItem | null = null;

  constructor(canPlay: (item: PlaybackItem) => boolean = () => true) {
    this.#canPlay = canPlay;
  }

  get availability(): TrackAvailability {
    return { previous: this.#history.some(this.#canPlay), next: this.next !== undefined };
  }

  get next(): PlaybackItem | undefined {
    return this.#upcoming.find(this.#canPlay);
  }

  /** The player now shows this item. */
  observe(item: PlaybackItem): void {
    if (this.#current?.id !== item.id) {
      this.#remember(this.#current);
      const position = this.#upcoming.findIndex(({ id }) => id === item.id);
      this.#upcoming = position < 0 ? [] : this.#upcoming.slice(position + 1);
      this.#returnTrack = null;
    }
    this.#current = item;
  }

  /** What comes after the current item; ignored when another one plays by now. */
  prepare(currentId: string, list: readonly unknown[]): void {
    if (currentId !== this.#current?.id) return;
    this.#upcoming = nativePlaybackQueue(this.#returnTrack ? [this.#returnTrack, ...list] : list, currentId);
  }

  /** Moves to the next playable entry in that direction, dropping blocked and hidden ones on the way. */
  take(direction: TrackDirection, fromId: string): PlaybackItem | null {
    const from = this.#current;
    if (!from || from.id !== fromId) return null;
    const entry =
      direction === 'next' ? this.#draw(() => this.#upcoming.shift()) : this.#draw(() => this.#history.pop());
    if (!entry?.videoUri) return null;
    if (direction === 'previous') {
      this.#returnTrack = from;
      this.#upcoming = [from, ...this.#upcoming.filter(({ id }) => id !== from.id)];
    } else {
      this.#remember(from);
      this.#returnTrack = null;
    }
    this.#current = entry;
    return entry;
  }

  reset(): void {
    this.#current = null;
    this.#returnTrack = null;
    this.#history = [];
    this.#upcoming = [];
  }

  #draw(next: () => PlaybackItem | undefined): PlaybackItem | undefined {
    for (let entry = next(); entry; entry = next()) if (this.#canPlay(entry)) return entry;
    return undefined;
  }

  #remember(item: PlaybackItem | null): void {
    if (item) this.#history = [...this.#history, item].slice(-MOST_HISTORY);
  }
}
