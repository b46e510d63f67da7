import { useEffect } from 'react';
import { createMediaPlayer } from '@/platform/video/mediaPlayer';
import { useLatest } from '@/state/useLatest';

/** Loads a video unseen to learn how long it is, in milliseconds. Null when it can't be played. */
export function useVideoLength(
  address: string | undefined,
  onLearnt: (address: string, length: number | null) => void,
): void {
  const latest = useLatest(onLearnt);

  useEffect(() => {
    if (!address) return;
    const player = createMediaPlayer();
    player.muted = true;
    const load = player.addListener('sourceLoad', ({ duration }) => {
      if (duration > 0) latest.current(address, duration * 1000);
    });
    const failure = player.addListener('statusChange', ({ status }) => {
      if (status === 'error') latest.current(address, null);
    });
    // Its failure is told by the status.
    player.replaceAsync({ uri: address }).catch(() => undefined);
    return () => {
      load.remove();
      failure.remove();
      player.release();
    };
  }, [address]);
}
