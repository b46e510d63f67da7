import type { RefObject } from 'react';
import type { HostInstance } from 'react-native';

export type PlayerKey = 'play' | 'back' | 'forward' | 'minimize';

/**
 * Reports space and the arrow keys while the player's picture, or nothing, has the focus, the down arrow only from the
 * picture. Left and right also come from the player's buttons, and space from its seek bar. Browsers only.
 */
export function onPlayerKey(_picture: RefObject<HostInstance | null>, _onKey: (key: PlayerKey) => void): () => void {
  return () => {};
}
