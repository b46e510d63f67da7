import { useCallback, useRef, useState } from 'react';
import { useLatest } from '@/state/useLatest';
import { showFailure } from '../feedback/toast';

/**
 * Runs an action, and ignores further calls until the promise that it returned has settled. If that promise rejects,
 * a toast says so: an action that tells of its failure by itself has to catch it.
 */
export function useWorking<Args extends unknown[]>(action: ((...args: Args) => unknown) | undefined) {
  const [working, setWorking] = useState(false);
  const busy = useRef(false);
  const latest = useLatest(action);

  const run = useCallback((...args: Args): void => {
    if (busy.current) return;
    const result = latest.current?.(...args);
    if (!(result instanceof Promise)) return;
    busy.current = true;
    setWorking(true);
    result
      .catch((error: unknown) => showFailure('ACTION', error))
      .finally(() => {
        busy.current = false;
        setWorking(false);
      });
  }, []);

  return { working, run };
}
