import { useLayoutEffect, useRef } from 'react';
import type * as Native from './keptFocus';

export const useKeptFocus: typeof Native.useKeptFocus = (isShown) => {
  const last = useRef<Element | null>(null);
  useLayoutEffect(() => {
    if (!isShown) return;
    // Wait until the page above has gone and this one can take the focus again.
    const frame = requestAnimationFrame(() => {
      const { activeElement, body } = document;
      // What a new page covers may still have the focus.
      if (activeElement !== body && !activeElement?.closest('[inert]')) return;
      if (last.current instanceof HTMLElement) last.current.focus({ preventScroll: true });
      else startAtTop(body);
    });
    return () => {
      cancelAnimationFrame(frame);
      last.current = document.activeElement;
    };
  }, [isShown]);
};

/** The next press of Tab leads to the first control, as on a page that has just been loaded. */
function startAtTop(body: HTMLElement): void {
  body.tabIndex = -1;
  body.focus({ preventScroll: true });
  body.removeAttribute('tabindex');
}
