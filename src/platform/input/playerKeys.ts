import type { RefObject } from 'react';
import type { HostInstance } from 'react-native';

export type PlayerKey = 'play' | 'back' | 'forward';

/** Space and the arrows, where there are keys: they work a player while the focus is on its picture or nowhere. */
export function onPlayerKey(_picture: RefObject<HostInstance | null>, _onKey: (key: PlayerKey) => void): () => void {
  return () => {};
}
