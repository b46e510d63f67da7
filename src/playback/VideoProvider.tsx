import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import { createMediaPlayer } from '@/platform/video/mediaPlayer';
import { canSeeContent } from '@/services/safety/safetyFilter';
import { useStore } from '@/state/Store';
import { OwnPlayer } from './own-player/OwnPlayer';
import type { PlaybackState } from './own-player/playbackState';

const PlayerContext = createContext<OwnPlayer | null>(null);

interface Props {
  /** Whose player it is: it closes when somebody else signs in. */
  uid: string | null;
  children: ReactNode;
}

export function VideoProvider({ uid, children }: Props) {
  const [player] = useState(() => new OwnPlayer(createMediaPlayer(), (item) => canSeeContent(item)));
  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of the person is what closes it.
  useEffect(() => player.close, [uid, player]);
  return <PlayerContext value={player}>{children}</PlayerContext>;
}

/** The one player of the app's own videos: what it can be told. */
export function useOwnPlayer(): OwnPlayer {
  const player = useContext(PlayerContext);
  if (!player) throw new Error('useOwnPlayer must be used inside VideoProvider');
  return player;
}

/** What that player shows. How far it has come is in its `position`. */
export function useVideo(): PlaybackState {
  return useStore(useOwnPlayer().state);
}
