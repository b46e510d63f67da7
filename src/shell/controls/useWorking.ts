import { useCallback, useEffect, useRef, useState } from 'react';

/** Runs an action, and no second one before the promise that it gave has settled. */
export function useWorking(action: (() => unknown) | undefined): { working: boolean; run: () => void } {
  const [working, setWorking] = useState(false);
  const busy = useRef(false);
  const latest = useRef(action);
  useEffect(() => {
    latest.current = action;
  });

  const run = useCallback(() => {
    if (busy.current) return;
    const result = latest.current?.();
    if (!(result instanceof Promise)) return;
    busy.current = true;
    setWorking(true);
    const settle = () => {
      busy.current = false;
      setWorking(false);
    };
    result.then(settle, (error: unknown) => {
      settle();
      throw error;
    });
  }, []);

  return { working, run };
}
