import { type Href, useFocusEffect, useRouter } from 'expo-router';
import { useCallback, useRef, useState } from 'react';

/**
 * Opens the next page once, and only while this one has the focus: neither a second press nor work that ends after the
 * user went elsewhere may open a page.
 */
export function useLeave() {
  const router = useRouter();
  const isHere = useRef(true);
  useFocusEffect(
    useCallback(() => {
      isHere.current = true;
      return () => {
        isHere.current = false;
      };
    }, []),
  );
  return useState(() => ({
    isHere: () => isHere.current,
    leaveFor(page: Href) {
      if (!isHere.current) return;
      isHere.current = false;
      router.push(page);
    },
    /** Closes every step of the creation. A replace would leave them beneath a second set of tabs. */
    returnTo(tab: Href) {
      if (isHere.current) router.dismissTo(tab);
    },
  }))[0];
}
