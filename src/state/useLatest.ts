import { useLayoutEffect, useRef } from 'react';

/** The newest value, for what outlives a rendering: listeners, timers and late answers. */
export function useLatest<T>(value: T): { readonly current: T } {
  const latest = useRef(value);
  useLayoutEffect(() => {
    latest.current = value;
  });
  return latest;
}
