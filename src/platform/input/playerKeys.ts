import type { RefObject } from 'react';
import type { HostInstance } from 'react-native';

export type PlayerKey = 'play' | 'back' | 'forward';

/** Reports space and the arrow keys while the player's picture, or nothing, has the focus. Browsers only. */
export function onPlayerKey(_picture: RefObject<HostInstance | null>, _onKey: (key: PlayerKey) => void): () => void {
  return () => {};
}
