import { useEffect, useState } from 'react';

const SHORT = 300;

/** True once `isWaiting` has lasted a moment, or `afterMs`. Keeps loaders from flashing up during short waits. */
export function useLongWait(isWaiting: boolean, afterMs = SHORT): boolean {
  const [isLong, setIsLong] = useState(false);
  useEffect(() => {
    if (!isWaiting) return;
    const timer = setTimeout(() => setIsLong(true), afterMs);
    return () => {
      clearTimeout(timer);
      setIsLong(false);
    };
  }, [isWaiting, afterMs]);
  return isLong;
}
