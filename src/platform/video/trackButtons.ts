import { requireOptionalNativeModule } from 'expo';
import type { MediaPlayer } from './mediaPlayer.types';

export type TrackDirection = 'previous' | 'next';

/** Builds without this module show the system's controls without track buttons. */
interface TrackButtonsModule {
  setEnabled(previous: boolean, next: boolean): void;
  addListener(name: 'press', listener: (event: { direction: TrackDirection }) => void): { remove(): void };
}

const native = requireOptionalNativeModule<TrackButtonsModule>('KorvexTrackButtons');

/** Offers "previous" and "next" in the system's controls of the playing video. */
export function setTrackButtons(_player: MediaPlayer, previous: boolean, next: boolean): void {
  native?.setEnabled(previous, next);
}

export function onTrackPress(_player: MediaPlayer, listener: (direction: TrackDirection) => void): () => void {
  const subscription = native?.addListener('press', ({ direction }) => listener(direction));
  return () => subscription?.remove();
}
