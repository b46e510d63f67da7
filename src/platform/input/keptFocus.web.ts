import { useLayoutEffect, useRef } from 'react';
import type * as Native from './keptFocus';

export const useKeptFocus: typeof Native.useKeptFocus = (isShown) => {
  const last = useRef<Element | null>(null);
  useLayoutEffect(() => {
    if (!isShown) return;
    // By then the page takes the focus again, and the one above it has gone.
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
