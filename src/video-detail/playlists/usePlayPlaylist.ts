import { type RefObject, useRef, useState } from 'react';
import { logFailure } from '@/platform/errorCode';
import { useOwnPlayer } from '@/playback/VideoProvider';
import { canSeeContent } from '@/services/safety/safetyFilter';
import { showAlert } from '@/shell/dialogs/showAlert';
import { showSafetyFailure } from '@/widgets/safety-menu/safetyAlerts';
import type { PagePhase } from '../screen/useMinimizeDrag';
import { useStillHere } from '../useStillHere';
import { preparePlaylistPlayback } from './preparePlaylistPlayback';

/** Plays a playlist from its first video that may be seen. The page follows the player there. */
export function usePlayPlaylist(phase: RefObject<PagePhase>) {
  const own = useOwnPlayer();
  const stillHere = useStillHere();
  const [isPreparing, setIsPreparing] = useState(false);
  const running = useRef(false);

  /** Gives whether it plays. */
  const playPlaylist = async (playlistId: string): Promise<boolean> => {
    if (running.current || phase.current !== 'open') return false;
    running.current = true;
    setIsPreparing(true);
    try {
      const entries = await preparePlaylistPlayback(playlistId);
      if (!stillHere.current || phase.current !== 'open') return false;
      const [first, ...rest] = entries.filter((entry) => canSeeContent(entry));
      if (!first) {
        showAlert('Playlist', 'No hay videos disponibles en esta playlist.');
        return false;
      }
      // Close first, so that the playlist starts playing even after a pause, and with an empty history.
      own.close();
      own.setVideo(first);
      own.setPlaybackQueue(first.id, rest);
      return true;
    } catch (error) {
      logFailure('PLAY PLAYLIST', error);
      if (stillHere.current) showSafetyFailure(error);
      return false;
    } finally {
      running.current = false;
      setIsPreparing(false);
    }
  };
  return { playPlaylist, isPreparing };
}
