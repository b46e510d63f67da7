/*
 * Turns a press on an item into a change of page, handing an own video to the player first.
 */
import { useRouter } from 'expo-router';
import { useCallback } from 'react';
import { nativePlaybackQueue } from '@/playback/nativePlaybackQueue';
import { useOwnPlayer } from '@/playback/VideoProvider';
import type { ContentItem } from '@/services/content/contentItem';
import { videoPage } from './homeItem';

const VIDEO_PAGE = '/video/videoDetailV2';

/** Opens an item's page. An own video loads while it is being drawn. */
export function useOpenVideo(): (video: ContentItem) => void {
  const router = useRouter();
  const own = useOwnPlayer();
  return useCallback(
    (video) => {
      const page = videoPage(video);
      // An item without an id has no page, so the press does nothing.
      if (!page) return;
      const [playable] = page.pathname === VIDEO_PAGE ? nativePlaybackQueue([video], '') : [];
      // Comes before the push, so that loading starts ahead of the page. With an empty queue the
      // page still opens.
      if (playable) own.setVideo(playable);
      router.push(page);
    },
    [router, own],
  );
}
