import { type Href, useNavigation, useRouter } from 'expo-router';
import { useCallback, useRef } from 'react';

/** A page stays on screen for a moment after going back: a second call within this time would skip another page. */
const REPEAT_MS = 500;

/**
 * Goes back, to the given page when there is nothing to go back to. Only the page in front does: what it waits for, such as
 * an answer, may come when the user is on another one already.
 */
export function useGoBack(fallback: Href = '/(tabs)'): () => void {
  const router = useRouter();
  const navigation = useNavigation();
  const wentAt = useRef(0);
  return useCallback(() => {
    if (!navigation.isFocused() || Date.now() - wentAt.current < REPEAT_MS) return;
    wentAt.current = Date.now();
    if (router.canGoBack()) router.back();
    else router.replace(fallback);
  }, [router, navigation, fallback]);
}
