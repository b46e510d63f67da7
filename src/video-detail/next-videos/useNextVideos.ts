import { limit } from 'firebase/firestore';
import { useEffect, useMemo } from 'react';
import { COLLECTIONS } from '@/records/collections';
import type { VideoRecord } from '@/records/video';
import { moderatedQuery } from '@/services/data/moderatedAccess';
import { readRecords } from '@/services/data/readRecord';
import { orderBy, recordsIn } from '@/services/data/records';
import { useLoad } from '@/services/data/useLoad';
import { filterAudience } from '@/services/safety/audience';
import { useSafeLoad } from '@/services/safety/useSafeLoad';
import { listIn, loadedValue } from '@/state/load';
import { playableNext, rankNextVideos } from './rankNextVideos';

const CATALOGUE_SIZE = 60;
const CATALOGUE_LIFETIME_MS = 90_000;

/** The videos opened since the app started. The next video is preferably none of them. */
const played = new Set<string>();

/** The newest videos of every category. */
async function fetchVideoCatalog(): Promise<readonly VideoRecord[]> {
  const videos = recordsIn(COLLECTIONS.videos);
  return filterAudience(await readRecords(moderatedQuery(videos, orderBy('createdAt', 'desc'), limit(CATALOGUE_SIZE))));
}

/**
 * `nextVideos` is the current video followed by the most related ones, and `related` what a list may show of them.
 * `upNext` is the order in which they play.
 */
export function useNextVideos(video: VideoRecord | null) {
  const options = { enabled: video !== null, keepMs: CATALOGUE_LIFETIME_MS, log: 'NEXT VIDEOS' };
  const { load } = useLoad(['videoCatalogue'], fetchVideoCatalog, options);
  const catalogue = loadedValue(load);
  useEffect(() => {
    if (video) played.add(video.id);
  }, [video]);

  const nextVideos = useMemo(() => (video && catalogue ? rankNextVideos(video, catalogue) : []), [video, catalogue]);
  const upNext = useMemo(() => playableNext(nextVideos, played), [nextVideos]);
  const related = useSafeLoad(useMemo(() => listIn(load, () => nextVideos), [load, nextVideos]));
  return { nextVideos, related, upNext };
}
