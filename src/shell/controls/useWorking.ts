import { useCallback, useRef, useState } from 'react';
import { useLatest } from '@/state/useLatest';

/** Runs an action, and not once more before the promise that it gave has settled. */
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
    void result.finally(() => {
      busy.current = false;
      setWorking(false);
    });
  }, []);

  return { working, run };
}
