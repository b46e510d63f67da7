import { requireOptionalNativeModule } from 'expo';

/** Plays songs through Apple Music. Commands resolve when they are done, or fail with a message. */
export interface MusicKit {
  /** "notDetermined", "authorized", "denied" or another word of the system. */
  getAuthorizationStatus(): Promise<string>;
  requestAuthorization(): Promise<string>;
  /** "playing", "paused", "stopped" or another word of the system. */
  getPlaybackState(): Promise<string>;
  /** In seconds. */
  getPlaybackTime(): Promise<number>;
  playSong(id: string): Promise<boolean>;
  setQueue(ids: readonly string[], startId: string | null): Promise<unknown>;
  play(): Promise<unknown>;
  pause(): Promise<unknown>;
  stop(): Promise<unknown>;
  next(): Promise<unknown>;
  previous(): Promise<unknown>;
  seek(seconds: number): Promise<unknown>;
}

/** Null except in an iOS build that brings the native module along. */
export function musicKit(): MusicKit | null {
  return requireOptionalNativeModule<MusicKit>('VeskMusicKit');
}
