import { useEffect } from 'react';
import { useLatest } from './useLatest';

/** Calls `giveUp` when a wait has lasted `ms`. `awaited` is false or null while there is none; a new value is a new wait. */
export function useDeadline(awaited: boolean | object | null, ms: number, giveUp: () => void): void {
  const latest = useLatest(giveUp);
  useEffect(() => {
    if (!awaited) return;
    const timer = setTimeout(() => latest.current(), ms);
    return () => clearTimeout(timer);
  }, [awaited, ms]);
}
