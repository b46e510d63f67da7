import { useCallback, useEffect, useRef } from 'react';
import { lockOrientation, type OrientationRule } from '@/platform/device/orientation';
import { errorCode } from '@/platform/errorCode';
import { getAppOrientationLock } from '@/shell/layout/appOrientation';
import { useLatest } from '@/state/useLatest';

/** Turns run one after the other, and one that has been overtaken is skipped. */
let lastTurn: Promise<void> = Promise.resolve();
let turns = 0;

function turnTo(rule: OrientationRule): Promise<void> {
  turns += 1;
  const turn = turns;
  lastTurn = lastTurn.then(async () => {
    if (turn !== turns) return;
    await lockOrientation(rule).catch((error: unknown) => {
      console.warn('FULLSCREEN ORIENTATION ERROR:', errorCode(error));
    });
  });
  return lastTurn;
}

/** Holds the screen in landscape. The answer leaves, once, after the screen has turned back. */
export function useLandscape(onLeave: () => void): () => void {
  const isLeaving = useRef(false);
  const latest = useLatest(onLeave);
  useEffect(() => {
    void turnTo('landscape');
    return () => void turnTo(getAppOrientationLock());
  }, []);
  return useCallback(() => {
    if (isLeaving.current) return;
    isLeaving.current = true;
    void turnTo(getAppOrientationLock()).then(() => latest.current());
  }, []);
}
