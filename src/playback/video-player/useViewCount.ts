import { useEffect } from 'react';
import { logFailure } from '@/platform/errorCode';
import { useLatest } from '@/state/useLatest';
import type { OwnPlayer } from '../own-player/OwnPlayer';
import { toMillis } from '../own-player/playbackState';

const VIEW_AFTER = 1000;

/** Calls `onView` once a second of the source has played. If it fails, it is called again. */
export function useViewCount(own: OwnPlayer, sourceKey: string, onView?: () => unknown): void {
  const latest = useLatest(onView);
  useEffect(() => {
    let isAskedOrCounted = false;
    const count = async () => {
      isAskedOrCounted = true;
      try {
        // Call it after the player's event handler has returned.
        await Promise.resolve().then(latest.current);
      } catch (error) {
        logFailure('VIDEO VIEW', error);
        isAskedOrCounted = false;
      }
    };
    const subscription = own.player.addListener('timeUpdate', ({ currentTime }) => {
      // Ignore late events of the previous source.
      const isCurrent = sourceKey !== '' && own.state.get().loadedKey === sourceKey;
      if (isCurrent && latest.current && !isAskedOrCounted && toMillis(currentTime) >= VIEW_AFTER) void count();
    });
    return () => subscription.remove();
  }, [own, sourceKey]);
}
