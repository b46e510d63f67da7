/** Shown by the system while the video plays. */
export interface NowPlaying {
  title?: string;
  artist?: string;
  artwork?: string;
}

export interface MediaSource {
  uri: string;
  metadata?: NowPlaying;
}

export type PlayerStatus = 'idle' | 'loading' | 'readyToPlay' | 'error';

/** Times are seconds. */
export interface PlayerEvents {
  /** The new source's length and kind are known. */
  sourceLoad(event: { duration: number }): void;
  statusChange(event: { status: PlayerStatus; error?: { message: string } }): void;
  playingChange(event: { isPlaying: boolean }): void;
  timeUpdate(event: { currentTime: number; bufferedPosition: number }): void;
  playToEnd(): void;
}

/**
 * One video at a time, played whether or not a view shows it. On phones this is the platform's own player; in a
 * browser a media element that outlives the views it is shown in.
 */
export interface MediaPlayer {
  readonly status: PlayerStatus;
  readonly playing: boolean;
  readonly duration: number;
  readonly bufferedPosition: number;
  currentTime: number;
  loop: boolean;
  muted: boolean;
  playbackRate: number;
  /** Seconds between two `timeUpdate` events; 0 for none. */
  timeUpdateEventInterval: number;
  staysActiveInBackground: boolean;
  showNowPlayingNotification: boolean;

  play(): void;
  pause(): void;
  /** Settles when the source is loaded far enough to tell its length. Null empties the player. */
  replaceAsync(source: MediaSource | null): Promise<void>;
  addListener<Name extends keyof PlayerEvents>(name: Name, listener: PlayerEvents[Name]): { remove(): void };
  /** The player is not used again. */
  release(): void;
}
