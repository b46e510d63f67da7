import { useLayoutEffect, useRef } from 'react';
import type * as Native from './keptFocus';

export const useKeptFocus: typeof Native.useKeptFocus = (isShown) => {
  const last = useRef<Element | null>(null);
  useLayoutEffect(() => {
    if (!isShown) return;
    // Wait until the page above has gone and this one can take the focus again.
    const frame = requestAnimationFrame(() => {
      const isFree = document.activeElement === document.body;
      if (isFree && last.current instanceof HTMLElement) last.current.focus({ preventScroll: true });
    });
    return () => {
      cancelAnimationFrame(frame);
      last.current = document.activeElement;
    };
  }, [isShown]);
};
