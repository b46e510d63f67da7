import { useRouter } from 'expo-router';
import { useCallback } from 'react';
import { nativePlaybackQueue } from '@/playback/nativePlaybackQueue';
import { useOwnPlayer } from '@/playback/VideoProvider';
import type { ContentItem } from '@/services/content/contentItem';
import { homeMediaRoute } from '@/services/content/contentKinds';
import { homeItemId } from './homeItem';

const VIDEO_PAGE = '/video/videoDetailV2';

/** Opens the page of an item. An own video loads while its page is being drawn. */
export function useOpenVideo(): (video: ContentItem) => void {
  const router = useRouter();
  const own = useOwnPlayer();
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
