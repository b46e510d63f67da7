import { useEffect, useState } from 'react';

const SHORT = 300;

/** True once `isWaiting` has lasted a moment. Keeps loaders from flashing up during short waits. */
export function useLongWait(isWaiting: boolean): boolean {
  const [isLong, setIsLong] = useState(false);
  useEffect(() => {
    if (!isWaiting) return;
    const timer = setTimeout(() => setIsLong(true), SHORT);
    return () => {
      clearTimeout(timer);
      setIsLong(false);
    };
  }, [isWaiting]);
  return isLong;
}
