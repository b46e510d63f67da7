import { DEFAULT_QUALITY, type PlaybackItem, type VideoQuality } from '../playbackItem';
import type { TrackAvailability } from './trackQueue';

/** "full": its page shows the player; "mini": a bar over the tabs does. */
export type PlayerMode = 'hidden' | 'mini' | 'full';

export interface PlaybackState {
  readonly video: PlaybackItem | null;
  readonly mode: PlayerMode;
  readonly quality: VideoQuality;
  /** What the controls show. It stays on through the short stops while a source is replaced. */
  readonly isPlaying: boolean;
  readonly durationMillis: number;
  /** The `sourceKey` of what the player has loaded: empty until then. */
  readonly loadedKey: string;
  readonly initialLoading: boolean;
  readonly isBuffering: boolean;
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
  trackAvailability: { previous: false, next: false },
};

/** Milliseconds of a player's seconds, which may be anything before a source is known. */
export function toMillis(seconds: number): number {
  return Number.isFinite(seconds) ? Math.max(0, seconds * 1000) : 0;
}
