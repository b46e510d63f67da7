import { type Href, useRouter } from 'expo-router';
import { useCallback } from 'react';

/** Goes back; to the given page when there is nothing to go back to. */
export function useGoBack(fallback: Href = '/(tabs)'): () => void {
  const router = useRouter();
  return useCallback(() => {
    if (router.canGoBack()) router.back();
    else router.replace(fallback);
  }, [router, fallback]);
}
