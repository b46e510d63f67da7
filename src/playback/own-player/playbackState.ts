import { DEFAULT_QUALITY, type PlaybackItem, type VideoQuality } from '../playbackItem';
import type { TrackAvailability } from './trackQueue';

/**
 * Where the video is shown. It plays on its page ("full") and once it is minimised ("mini"), also while a page hides the
 * bar. It rests while another page lies over its own ("covered"), and while the full-screen window, which has
 * a player of its own, does ("fullscreen").
 */
export type PlayerMode = 'hidden' | 'mini' | 'full' | 'covered' | 'fullscreen';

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

/** Where a video was left, to go on from there. */
export interface Place {
  millis: number;
  isPaused: boolean;
}

/** Converts a player's seconds, which may be NaN or negative before a source is loaded. */
export function toMillis(seconds: number): number {
  return Number.isFinite(seconds) ? Math.max(0, seconds * 1000) : 0;
}
