import { type RefObject, useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { onAppActivity } from '@/platform/device/appLifecycle';
import { minimizeFinishDuration } from '@/playback/frames';
import type { DragMeasure } from '@/playback/playerDrag';
import { useOwnPlayer } from '@/playback/VideoProvider';
import { useLatest } from '@/state/useLatest';
import type { DetailGeometry } from './detailGeometry';

/**
 * What the page is doing. Only an open page accepts user actions; "closing" is final.
 * "leaving" minimises the player and goes back, "moving" opens another video in its place.
 */
export type PagePhase = 'open' | 'dragging' | 'finishing' | 'leaving' | 'moving' | 'closing';

const FAR = 65;
const FLICK_DISTANCE = 20;
const FLICK_SPEED = 0.65;

interface Options {
  phase: RefObject<PagePhase>;
  geometry: DetailGeometry;
  /** The player is minimised: goes back. False when there is nothing to minimise. */
  leave: () => boolean;
}

/** Pulls the player down into the mini bar: 0 at rest, 1 there. */
export function useMinimizeDrag({ phase, geometry, leave }: Options) {
  const own = useOwnPlayer();
  const [progress] = useState(() => new Animated.Value(0));
  const reached = useRef(0);
  const latest = useLatest({ geometry, leave });

  useEffect(() => {
    const listener = progress.addListener(({ value }) => {
      reached.current = Math.min(1, Math.max(0, value));
      own.minimizeProgress = reached.current;
    });
    return () => {
      progress.removeListener(listener);
      progress.stopAnimation();
    };
  }, [progress, own]);

  /** Back to full size at once. */
  const reset = useCallback(() => {
    progress.stopAnimation();
    progress.setValue(0);
  }, [progress]);

  const snapBack = useCallback(() => {
    if (phase.current !== 'dragging' && phase.current !== 'finishing') return;
    phase.current = 'open';
    Animated.spring(progress, {
      toValue: 0,
      damping: 24,
      stiffness: 285,
      mass: 0.82,
      useNativeDriver: false,
    }).start();
  }, [phase, progress]);

  const finish = useCallback(() => {
    phase.current = 'finishing';
    Animated.timing(progress, {
      toValue: 1,
      duration: minimizeFinishDuration(reached.current),
      easing: Easing.out(Easing.cubic),
      useNativeDriver: false,
    }).start(({ finished }) => {
      if (phase.current !== 'finishing') return;
      if (!finished || !latest.current.leave()) snapBack();
    });
  }, [phase, progress, snapBack]);

  useEffect(
    () =>
      onAppActivity((activity) => {
        if (activity === 'active' || (phase.current !== 'dragging' && phase.current !== 'finishing')) return;
        phase.current = 'open';
        reset();
      }),
    [phase, reset],
  );

  const handlers = useMemo(
    () => ({
      onStart() {
        if (phase.current !== 'open') return false;
        phase.current = 'dragging';
        progress.stopAnimation();
        return true;
      },
      onMove({ dy }: DragMeasure) {
        if (phase.current !== 'dragging') return;
        progress.setValue(Math.min(1, Math.max(0, dy / Math.max(latest.current.geometry.target.y, 1))));
      },
      onEnd({ dy, vy }: DragMeasure) {
        if (phase.current !== 'dragging') return;
        if (dy >= FAR || (dy > FLICK_DISTANCE && vy >= FLICK_SPEED)) finish();
        else snapBack();
      },
      onCancel: snapBack,
    }),
    [phase, progress, finish, snapBack],
  );

  /** Does without a finger what pulling the player down does. */
  const minimize = useCallback(() => {
    if (phase.current === 'open') finish();
  }, [phase, finish]);

  return { progress, reset, minimize, handlers };
}
