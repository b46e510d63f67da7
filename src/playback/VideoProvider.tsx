import { createContext, type ReactNode, useContext, useEffect, useMemo, useState, useSyncExternalStore } from 'react';
import { createMediaPlayer } from '@/platform/video/mediaPlayer';
import { canSeeContent } from '@/services/safety/safetyFilter';
import { OwnPlayer } from './own-player/OwnPlayer';
import { playbackAddress } from './playbackItem';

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

/** The player's operations, without being drawn anew when something plays. */
export function useOwnPlayer(): OwnPlayer {
  const player = useContext(PlayerContext);
  if (!player) throw new Error('useVideo must be used inside VideoProvider');
  return player;
}

/** The one player of the app's own videos: what it shows, and what it can be told. Drawn anew twice a second while it plays. */
export function useVideo() {
  const own = useOwnPlayer();
  const state = useSyncExternalStore(own.subscribe, own.state, own.state);
  return useMemo(() => {
    const { player, minimizeProgressRef, loadedSourceKeyRef, loadGenerationRef } = own;
    const { setVideo, setQuality, play, pause, seekTo, minimize, expand, close, setPositionMillis } = own;
    const { beginMinimizeGesture, updateMinimizeProgress, cancelMinimizeGesture, commitMinimizeGesture } = own;
    const { setPlaybackQueue, goToPlaybackTrack, advancePlaybackQueue } = own;
    return {
      own,
      ...state,
      currentSource: playbackAddress(state.video, state.quality),
      ...{ player, minimizeProgressRef, loadedSourceKeyRef, loadGenerationRef },
      ...{ setVideo, setQuality, play, pause, seekTo, minimize, expand, close, setPositionMillis },
      ...{ beginMinimizeGesture, updateMinimizeProgress, cancelMinimizeGesture, commitMinimizeGesture },
      ...{ setPlaybackQueue, goToPlaybackTrack, advancePlaybackQueue },
    };
  }, [own, state]);
}
