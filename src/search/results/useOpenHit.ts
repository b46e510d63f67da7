import { type Href, useRouter } from 'expo-router';
import { useCallback } from 'react';
import { Keyboard } from 'react-native';
import { homeMediaRoute, isExternalContent } from '@/services/content/contentKinds';
import type { SearchResultItem } from '../service/searchResultItem';

/** The page of a video or a song. Own shorts open as videos do, and a post has none. */
export function hitPage(hit: SearchResultItem): Href | undefined {
  const { id, type } = hit;
  if (type === 'music' || isExternalContent(hit)) return homeMediaRoute(hit);
  return type === 'video' ? { pathname: '/video/videoDetailV2', params: { id, mediaType: 'video' } } : undefined;
}

export function useOpenHit(): (hit: SearchResultItem) => void {
  const router = useRouter();
  return useCallback(
    (hit) => {
      Keyboard.dismiss();
      const page = hitPage(hit);
      if (page) router.push(page);
    },
    [router],
  );
}
