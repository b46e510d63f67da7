import { useCallback, useEffect, useRef, useState } from 'react';
import { hideSplash } from '@/platform/device/splashScreen';
import { errorCode } from '@/platform/errorCode';
import { afterDrawing } from './afterDrawing';

/**
 * The start ends once, two frames after the wanted page stands under the overlay, so that it has
 * been drawn when the overlay lifts.
 */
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
        .catch((error: unknown) => console.warn('NATIVE SPLASH HIDE ERROR:', errorCode(error)))
        .finally(() => setBootDone(true));
    });
  }, [mayFinish]);

  const endAnimation = useCallback(() => setAnimationDone(true), []);
  return { bootDone, endAnimation };
}
