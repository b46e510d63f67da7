import { type Href, useRouter } from 'expo-router';
import { useCallback, useRef } from 'react';

/** A page stays on screen for a moment after going back: a second call within this time would skip another page. */
const REPEAT_MS = 500;

/** Goes back; to the given page when there is nothing to go back to. */
export function useGoBack(fallback: Href = '/(tabs)'): () => void {
  const router = useRouter();
  const wentAt = useRef(0);
  return useCallback(() => {
    if (Date.now() - wentAt.current < REPEAT_MS) return;
    wentAt.current = Date.now();
    if (router.canGoBack()) router.back();
    else router.replace(fallback);
  }, [router, fallback]);
}
