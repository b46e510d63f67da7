import { useEffect, useRef } from 'react';
import { useLatest } from '@/state/useLatest';

const DOUBLE_TAP_MS = 280;

/** Tells a single tap from a double one. The single one is reported once no second tap has followed. */
export function useTaps(onSingle: () => void, onDouble: () => void): () => void {
  const latest = useLatest(onSingle);
  const pending = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(pending.current), []);

  return () => {
    const isSecond = pending.current !== undefined;
    clearTimeout(pending.current);
    pending.current = undefined;
    if (isSecond) return onDouble();
    pending.current = setTimeout(() => {
      pending.current = undefined;
      latest.current();
    }, DOUBLE_TAP_MS);
  };
}
