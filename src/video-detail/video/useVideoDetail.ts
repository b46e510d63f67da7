import { useEffect, useMemo } from 'react';
import { useLoad } from '@/services/data/useLoad';
import { userCache } from '@/services/session';
import { type FoundVideo, requestVideo } from './requestVideo';

/** The videos that were opened in the last ten minutes. */
export const recentVideos = userCache<FoundVideo>(60);

/** Loads the record of a video page. A recent one shows at once, while it is read again. */
export function useVideoDetail(id: string) {
  const { load, refresh } = useLoad(['video', id], () => requestVideo(id));
  const recent = useMemo(() => recentVideos.get(id) ?? null, [id]);
  useEffect(() => {
    if (load.state !== 'ready') return;
    if (load.value) recentVideos.set(id, load.value);
    else recentVideos.delete(id);
  }, [id, load]);

  const video = load.state === 'ready' ? load.value : recent;
  return {
    video,
    loading: load.state === 'loading' && !video,
    /** The server has said that there is no such video for this user. */
    isUnavailable: load.state === 'ready' && !video,
    refresh,
    /** Only given after a failed read. */
    retry: load.state === 'error' ? load.retry : undefined,
  };
}
