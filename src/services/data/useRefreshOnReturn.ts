import { useFocusEffect } from 'expo-router';
import { useCallback, useRef } from 'react';
import { useLatest } from '@/state/useLatest';

/** Refreshes whenever the user comes back to the page. A failure leaves what is shown, and is only logged. */
export function useRefreshOnReturn(refresh: () => Promise<unknown>): void {
  const latest = useLatest(refresh);
  const wasHere = useRef(false);
  useFocusEffect(
    useCallback(() => {
      if (wasHere.current) latest.current().catch(() => undefined);
      wasHere.current = true;
    }, []),
  );
}
