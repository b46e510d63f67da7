import { useRouter } from 'expo-router';
import { useCallback } from 'react';
import { Keyboard } from 'react-native';
import { homeMediaRoute, isExternalContent } from '@/services/content/contentKinds';
import type { SearchResultItem } from '../service/searchResultItem';

/** Opens a video or a song. Own shorts open as videos do, and a post opens nothing. */
export function useOpenHit(): (hit: SearchResultItem) => void {
  const router = useRouter();
  return useCallback(
    (hit) => {
      Keyboard.dismiss();
      const { id, type } = hit;
      if (type === 'music' || isExternalContent(hit)) router.push(homeMediaRoute(hit));
      else if (type === 'video') router.push({ pathname: '/video/videoDetailV2', params: { id, mediaType: 'video' } });
    },
    [router],
  );
}
