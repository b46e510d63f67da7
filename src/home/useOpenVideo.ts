import { useRouter } from 'expo-router';
import { useCallback, useEffect } from 'react';
import { nativePlaybackQueue } from '@/playback/nativePlaybackQueue';
import { useOwnPlayer } from '@/playback/VideoProvider';
import { homeMediaRoute } from '@/services/contentKinds';
import { type CardItem, homeItemId } from './homeItem';

const VIDEO_PAGE = '/video/videoDetailV2';
/** Lets the feed be drawn before the code of a video's page is fetched. */
const FETCH_AFTER = 1000;

/** Opens the page of an item. An own video loads while its page is being drawn. */
export function useOpenVideo(): (video: CardItem) => void {
  const router = useRouter();
  const own = useOwnPlayer();
  useEffect(() => {
    // A failed try costs nothing: opening the page tries again.
    const timer = setTimeout(() => import('@/video-detail/VideoDetailV2').catch(() => undefined), FETCH_AFTER);
    return () => clearTimeout(timer);
  }, []);
  return useCallback(
    (video) => {
      const id = homeItemId(video);
      if (!id) return;
      const route = homeMediaRoute({ ...video, id });
      const [playable] = route.pathname === VIDEO_PAGE ? nativePlaybackQueue([video], '') : [];
      if (playable) own.setVideo(playable);
      router.push(route);
    },
    [router, own],
  );
}
