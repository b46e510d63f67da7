import { useCallback, useEffect, useRef, useState } from 'react';
import { hideSplash } from '@/platform/device/splashScreen';
import { logFailure } from '@/platform/errorCode';

/** Ends the start-up, once: when the logo's animation is over and the target page has been painted under the overlay. */
export function useBoot(settled: boolean, checkFailed: boolean) {
  const [animationDone, setAnimationDone] = useState(false);
  const [bootDone, setBootDone] = useState(false);
  const finishing = useRef(false);
  const mayFinish = settled && (animationDone || checkFailed);

  useEffect(() => {
    if (!mayFinish || finishing.current) return;
    return afterDrawing(() => {
      finishing.current = true;
      hideSplash()
        .catch((error: unknown) => logFailure('NATIVE SPLASH HIDE', error))
        .finally(() => setBootDone(true));
    });
  }, [mayFinish]);

  const endAnimation = useCallback(() => setAnimationDone(true), []);
  return { bootDone, endAnimation };
}

/** Whether the overlay is back after the boot: while it is needed, and after that until the target page has been painted. */
export function useCover(needed: boolean, pageIsThere: boolean): boolean {
  const [isUp, setUp] = useState(needed);

  useEffect(() => {
    if (needed) setUp(true);
    else if (pageIsThere) return afterDrawing(() => setUp(false));
  }, [needed, pageIsThere]);

  return needed || isUp;
}

/** Calls back in two frames, when the last render has been painted. Returns the function that cancels it. */
function afterDrawing(callback: () => void): () => void {
  let frame = requestAnimationFrame(() => {
    frame = requestAnimationFrame(callback);
  });
  return () => cancelAnimationFrame(frame);
}
