import { useCallback, useEffect, useRef } from 'react';
import { lockOrientation, type OrientationRule } from '@/platform/device/orientation';
import { logFailure } from '@/platform/errorCode';
import { getAppOrientationLock } from '@/shell/layout/appOrientation';
import { useLatest } from '@/state/useLatest';

/** Orientation changes run one after another, and outdated ones are skipped. */
let lastTurn: Promise<void> = Promise.resolve();
let turns = 0;

function turnTo(rule: OrientationRule): Promise<void> {
  turns += 1;
  const turn = turns;
  lastTurn = lastTurn.then(async () => {
    if (turn !== turns) return;
    await lockOrientation(rule).catch((error: unknown) => {
      logFailure('FULLSCREEN ORIENTATION', error);
    });
  });
  return lastTurn;
}

/** Locks the screen to landscape. Returns a function that rotates back and then calls `onLeave`, once. */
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
