import { DEFAULT_QUALITY, type PlaybackItem, type VideoQuality } from '../playbackItem';
import type { TrackAvailability } from './trackQueue';

/** "full": its page shows the player; "mini": a bar over the tabs does. */
export type PlayerMode = 'hidden' | 'mini' | 'full';

export interface PlaybackState {
  readonly video: PlaybackItem | null;
  readonly mode: PlayerMode;
  readonly quality: VideoQuality;
  /** Shown by the controls. Stays true through the short stops while a source is replaced. */
  readonly isPlaying: boolean;
  readonly durationMillis: number;
  /** The `sourceKey` of what the player has loaded: empty until then. */
  readonly loadedKey: string;
  readonly initialLoading: boolean;
  readonly isBuffering: boolean;
  /** The source could not be loaded, or broke off. Only `play` tries it again. */
  readonly hasFailed: boolean;
  readonly trackAvailability: TrackAvailability;
}

export const NOTHING_PLAYS: PlaybackState = {
  video: null,
  mode: 'hidden',
  quality: DEFAULT_QUALITY,
  isPlaying: false,
  durationMillis: 0,
  loadedKey: '',
  initialLoading: false,
  isBuffering: false,
  hasFailed: false,
  trackAvailability: { previous: false, next: false },
};

/** The player's internal flags, beyond the state that the controls show. */
export interface Marks {
  closed: boolean;
  /** The user wants playback, even if it is stalled or loading right now. */
  intent: boolean;
  userPaused: boolean;
  /** A new source is being loaded. */
  switching: boolean;
  /** It played to its end: the next item starts by itself. */
  ended: boolean;
  /** Until this time a reported stop is taken as part of starting, not as a pause. */
  graceUntil: number;
}

export const AT_REST: Marks = {
  closed: true,
  intent: false,
  userPaused: false,
  switching: false,
  ended: false,
  graceUntil: 0,
};

/** Converts a player's seconds, which may be NaN or negative before a source is loaded. */
export function toMillis(seconds: number): number {
  return Number.isFinite(seconds) ? Math.max(0, seconds * 1000) : 0;
}
