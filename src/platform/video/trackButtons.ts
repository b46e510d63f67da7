import { requireOptionalNativeModule } from 'expo';
import type { MediaPlayer } from './mediaPlayer.types';

export type TrackDirection = 'previous' | 'next';

/** Builds without this module show the system's controls without track buttons. */
interface TrackButtonsModule {
  setEnabled(previous: boolean, next: boolean): void;
  addListener(name: 'press', listener: (event: { direction: TrackDirection }) => void): { remove(): void };
}

const native = requireOptionalNativeModule<TrackButtonsModule>('KorvexTrackButtons');

/** The system has one set of buttons: it belongs to the player that set it last. */
let owner: MediaPlayer | null = null;

/** Offers "previous" and "next" in the system's controls of the playing video. */
export function setTrackButtons(player: MediaPlayer, previous: boolean, next: boolean): void {
  owner = player;
  native?.setEnabled(previous, next);
}

export function onTrackPress(player: MediaPlayer, listener: (direction: TrackDirection) => void): () => void {
  const subscription = native?.addListener('press', ({ direction }) => owner === player && listener(direction));
  return () => subscription?.remove();
}
