import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import { createMediaPlayer } from '@/platform/video/mediaPlayer';
import { canSeeContent } from '@/services/safety/safetyFilter';
import { useStore } from '@/state/Store';
import { readCreatorName } from './mini-player/useCreatorName';
import { OwnPlayer } from './own-player/OwnPlayer';
import type { PlaybackState } from './own-player/playbackState';

const PlayerContext = createContext<OwnPlayer | null>(null);

interface Props {
  /** The player closes when the user changes. */
  uid: string | null;
  children: ReactNode;
}

export function VideoProvider({ uid, children }: Props) {
  const [player] = useState(
    () =>
      new OwnPlayer(createMediaPlayer(), {
        canPlay: (item) => canSeeContent(item),
        readAuthorName: readCreatorName,
      }),
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of the person is what closes it.
  useEffect(() => player.close, [uid, player]);
  return <PlayerContext value={player}>{children}</PlayerContext>;
}

/** The shared player of the app's own videos, for giving it commands. */
export function useOwnPlayer(): OwnPlayer {
  const player = useContext(PlayerContext);
  if (!player) throw new Error('useOwnPlayer must be used inside VideoProvider');
  return player;
}

/** The shared player's state. The playback position is in its separate `position` store. */
export function useVideo(): PlaybackState {
  return useStore(useOwnPlayer().state);
}
