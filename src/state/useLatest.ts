import { useLayoutEffect, useRef } from 'react';

/** A ref to the latest value, for listeners, timers and async code that outlive a render. */
export function useLatest<T>(value: T): { readonly current: T } {
  const latest = useRef(value);
  useLayoutEffect(() => {
    latest.current = value;
  });
  return latest;
}
