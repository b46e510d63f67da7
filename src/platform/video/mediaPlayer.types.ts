/** Shown by the system while the video plays. */
export interface NowPlaying {
  title?: string;
  artist?: string;
  artwork?: string;
}

export interface MediaSource {
  uri: string;
  metadata?: NowPlaying;
  /** For what must not be kept on the device. */
  cachePolicy?: 'none';
}

export type PlayerStatus = 'idle' | 'loading' | 'readyToPlay' | 'error';

/** The payload of each event. Times are seconds. */
export interface PlayerEvents {
  /** The new source's length and kind are known. */
  sourceLoad: { duration: number };
  statusChange: { status: PlayerStatus; error?: { message: string } };
  playingChange: { isPlaying: boolean };
  timeUpdate: { currentTime: number; bufferedPosition: number };
  playToEnd: undefined;
}

export type PlayerListener<Name extends keyof PlayerEvents> = (event: PlayerEvents[Name]) => void;

/**
 * One video at a time, played whether or not a view shows it. On phones this is the platform's own player; in a
 * browser a media element that outlives the views it is shown in.
 */
export interface MediaPlayer {
  readonly status: PlayerStatus;
  readonly playing: boolean;
  /**
   * Something else has paused a player that was told to play: a call or an alarm, or a browser, as Safari does with a clip
   * that has sound before the user has pressed anything. Ask some moments after a stop: phones also answer yes while a
   * clip starts over.
   */
  readonly isHeldUp: boolean;
  readonly duration: number;
  readonly bufferedPosition: number;
  /** Of the picture, in pixels. 0 by 0 until it is known. */
  readonly videoSize: { width: number; height: number };
  currentTime: number;
  /** 0 to 1. */
  volume: number;
  loop: boolean;
  muted: boolean;
  playbackRate: number;
  /** Seconds between two `timeUpdate` events; 0 for none. */
  timeUpdateEventInterval: number;
  staysActiveInBackground: boolean;
  showNowPlayingNotification: boolean;

  /** Fails when the platform refuses, as browsers do before the person has touched the page. */
  play(): Promise<void>;
  pause(): void;
  /**
   * Settles when the source is loaded far enough to tell its length, or another one takes its place. Null empties the
   * player.
   */
  replaceAsync(source: MediaSource | null): Promise<void>;
  addListener<Name extends keyof PlayerEvents>(name: Name, listener: PlayerListener<Name>): { remove(): void };
  /** The player is not used again. */
  release(): void;
}
