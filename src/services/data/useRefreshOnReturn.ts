import { useFocusEffect } from 'expo-router';
import { useCallback, useRef } from 'react';
import { onLateReturn } from '@/platform/device/lateReturn';
import { useLatest } from '@/state/useLatest';
import { hasWrittenSince } from './writeNow';

/**
 * Refreshes whenever the user comes back to the page, or to the app after a while. A failure leaves what is shown, and is
 * only logged. What was read within `freshMs` is not read again, unless the user has changed something since.
 */
export function useRefreshOnReturn(refresh: () => Promise<unknown>, freshMs = 0): void {
  const latest = useLatest({ refresh, freshMs });
  const readAt = useRef(0);
  useFocusEffect(
    useCallback(() => {
      const noteRead = (time: number) => {
        readAt.current = time;
      };
      const readAgain = () => {
        const now = Date.now();
        latest.current.refresh().then(
          () => noteRead(now),
          () => undefined,
        );
      };
      const isFresh = Date.now() - readAt.current < latest.current.freshMs && !hasWrittenSince(readAt.current);
      // The first time the page reads by itself.
      if (!readAt.current) noteRead(Date.now());
      else if (!isFresh) readAgain();
      return onLateReturn(readAgain);
    }, []),
  );
}
