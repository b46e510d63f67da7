import { useCallback, useEffect, useRef } from 'react';
import { countVideoView } from '@/services/videos/videoViews';
import { useFeed } from '@/services/videos/viewedVideos';
import { type FoundVideo, isOlderVideo } from '../video/requestVideo';

/** Counts each video once for as long as its page is open. */
export function useVideoAnalytics(videoId: string, video: FoundVideo | null) {
  const { markAsViewed } = useFeed();
  const counts = useRef(new Map<string, Promise<void>>());
  useEffect(() => markAsViewed(videoId), [videoId, markAsViewed]);

  /** Fails when the view isn't counted: the player then asks again. */
  const registerView = useCallback(async (): Promise<void> => {
    if (!video || video.id !== videoId) throw new Error('Video analytics: video IDs are not synchronized.');
    if (isOlderVideo(video)) return;
    const count = counts.current.get(videoId) ?? countVideoView(video);
    counts.current.set(videoId, count);
    try {
      await count;
    } catch (error) {
      counts.current.delete(videoId);
      throw error;
    }
  }, [videoId, video]);

  return { registerView };
}
