import { useEffect, useMemo, useState } from 'react';
import { errorCode } from '@/platform/errorCode';
import type { StoredRecord } from '@/records/storedRecord';
import { useLatest } from '@/state/useLatest';
import { playableNext, rankNextVideos, videoIdOf } from './rankNextVideos';
import { fetchVideoCatalog } from './videoCatalogue';

/** Opened since the app started: what comes next is preferably something else. */
const played = new Set<string>();

interface Ranked {
  id: string;
  videos: readonly StoredRecord[];
  loading: boolean;
}

/** What follows the current video: itself first, then the most related ones. */
export function useNextVideos(video: StoredRecord | null) {
  const id = video ? videoIdOf(video) : '';
  const [ranked, setRanked] = useState<Ranked>({ id: '', videos: [], loading: false });
  const latest = useLatest(video);

  useEffect(() => {
    const { current } = latest;
    if (!id || !current) return;
    played.add(id);
    let live = true;
    setRanked({ id, videos: [], loading: true });
    fetchVideoCatalog().then(
      (catalogue) => live && setRanked({ id, videos: rankNextVideos(current, catalogue), loading: false }),
      (error: unknown) => {
        if (!live) return;
        console.warn('NEXT VIDEOS ERROR:', errorCode(error));
        setRanked({ id, videos: [], loading: false });
      },
    );
    return () => {
      live = false;
    };
  }, [id]);

  const isCurrent = ranked.id === id;
  const nextVideos = isCurrent ? ranked.videos : NONE;

  const upNext = useMemo(() => playableNext(nextVideos, played), [nextVideos]);
  return { nextVideos, loadingNextVideos: isCurrent && ranked.loading, upNext };
}

const NONE: readonly StoredRecord[] = [];
