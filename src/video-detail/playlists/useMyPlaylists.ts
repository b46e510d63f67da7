import { useCallback, useRef, useState } from 'react';
import { errorCode } from '@/platform/errorCode';
import type { Load } from '@/state/load';
import { videoReadDeadline } from '../video/requestVideo';
import { getMyPlaylists, type Playlist } from './playlists';

/** The signed-in person's playlists, read when a sheet asks for them. */
export function useMyPlaylists() {
  const [playlists, setPlaylists] = useState<Load<Playlist>>({ state: 'loading' });
  const latest = useRef(0);

  const reload = useCallback(async (): Promise<void> => {
    latest.current += 1;
    const turn = latest.current;
    const show = (next: Load<Playlist>, replaces: boolean) => {
      if (turn === latest.current) setPlaylists((known) => (replaces || known.state !== 'ready' ? next : known));
    };
    show({ state: 'loading' }, false);
    try {
      show({ state: 'ready', items: await videoReadDeadline(getMyPlaylists()) }, true);
    } catch (error) {
      console.warn('LOAD PLAYLISTS ERROR:', errorCode(error));
      show({ state: 'error', retry: reload }, false);
    }
  }, []);
  return { playlists, reload };
}
