import { useFocusEffect } from 'expo-router';
import { useCallback, useRef } from 'react';
import { useLatest } from '@/state/useLatest';
import { hasWrittenSince } from './writeNow';

/**
 * Refreshes whenever the user comes back to the page. A failure leaves what is shown, and is only logged. What was read
 * within `freshMs` is not read again, unless the user has changed something since.
 */
export function useRefreshOnReturn(refresh: () => Promise<unknown>, freshMs = 0): void {
  const latest = useLatest({ refresh, freshMs });
  const readAt = useRef(0);
  useFocusEffect(
    useCallback(() => {
      const { refresh, freshMs } = latest.current;
      const now = Date.now();
      const isFresh = now - readAt.current < freshMs && !hasWrittenSince(readAt.current);
      if (readAt.current && isFresh) return;
      const noteRead = () => {
        readAt.current = now;
      };
      // The first time the page reads by itself.
      if (readAt.current) refresh().then(noteRead, () => undefined);
      else noteRead();
    }, []),
  );
}
