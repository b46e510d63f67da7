import type { MediaPlayer, MediaSource, PlayerEvents, PlayerListener } from '@/platform/video/mediaPlayer.types';
import { PlayerListeners } from '@/platform/video/PlayerListeners';

/** A fake player whose events are triggered by the test. */
export class ScriptedPlayer implements MediaPlayer {
  status: MediaPlayer['status'] = 'idle';
  playing = false;
  isHeldUp = false;
  duration = 0;
  bufferedPosition = 0;
  currentTime = 0;
  videoSize = { width: 0, height: 0 };
  volume = 1;
  loop = false;
  muted = false;
  playbackRate = 1;
  timeUpdateEventInterval = 0;
  staysActiveInBackground = false;
  showNowPlayingNotification = false;
  /** What it was given to play, oldest first. */
  readonly sources: string[] = [];
  /** The `duration` of what it loads. */
  length = 60;
  /** Holds each load until the test calls it. */
  finishLoad: (() => void) | null = null;
  holdsLoads = false;
  refusesPlay = false;

  readonly #listeners = new PlayerListeners();

  async play(): Promise<void> {
    if (this.refusesPlay) throw new Error('not allowed');
    this.report(true);
  }

  pause(): void {
    this.report(false);
  }

  async replaceAsync(source: MediaSource | null): Promise<void> {
    this.sources.push(source?.uri ?? '');
    if (this.holdsLoads) await new Promise<void>((resolve) => (this.finishLoad = resolve));
    this.duration = this.length;
    this.currentTime = 0;
  }

  addListener<Name extends keyof PlayerEvents>(name: Name, listener: PlayerListener<Name>) {
    return this.#listeners.add(name, listener);
  }

  release(): void {}

  emit<Name extends keyof PlayerEvents>(name: Name, event: PlayerEvents[Name]): void {
    this.#listeners.tell(name, event);
  }

  /** Starts or stops by itself. */
  report(isPlaying: boolean): void {
    this.playing = isPlaying;
    this.emit('playingChange', { isPlaying });
  }

  /** Plays to its end, as players report it: a stop first. */
  end(): void {
    this.currentTime = this.duration;
    this.emit('timeUpdate', { currentTime: this.duration, bufferedPosition: this.duration });
    this.report(false);
    this.emit('playToEnd', undefined);
  }
}
