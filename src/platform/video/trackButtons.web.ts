import type { MediaPlayer } from './mediaPlayer.types';
import type * as Native from './trackButtons';

const actions = { previous: 'previoustrack', next: 'nexttrack' } as const;

const listeners = new Map<MediaPlayer, Set<(direction: Native.TrackDirection) => void>>();

/** The page has one set of media buttons, owned by the player that set them last. */
export const setTrackButtons: typeof Native.setTrackButtons = (player, previous, next) => {
  if (!('mediaSession' in navigator)) return;
  const press = (direction: Native.TrackDirection) => () => {
    for (const listener of listeners.get(player) ?? []) listener(direction);
  };
  navigator.mediaSession.setActionHandler(actions.previous, previous ? press('previous') : null);
  navigator.mediaSession.setActionHandler(actions.next, next ? press('next') : null);
};

export const onTrackPress: typeof Native.onTrackPress = (player, listener) => {
  const own = listeners.get(player) ?? new Set();
  listeners.set(player, own.add(listener));
  return () => {
    own.delete(listener);
    if (own.size === 0) listeners.delete(player);
  };
};
