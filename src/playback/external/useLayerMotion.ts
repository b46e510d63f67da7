import { useCallback, useEffect, useRef } from 'react';
import { Animated } from 'react-native';
import { useMotionAllowed } from '@/shell/brand/useMotionAllowed';
import { useExternalVideo } from '../ExternalVideoProvider';
import type { DragHandlers } from '../PlayerDragSurface';
import { shouldMinimizeExternal } from '../playerDrag';

const MODE_CHANGE_MS = 210;
const SNAP_BACK_MS = 180;
const SHORTEST_TRAVEL = 180;

interface Options {
  /** How far the mini frame lies below the full one. */
  drop: number;
  canMinimize: () => boolean;
  minimizeToHome: () => void;
}

/** Moves the transition after the mode and after the finger. Returns the handlers of the drag. */
export function useLayerMotion({ drop, canMinimize, minimizeToHome }: Options): DragHandlers {
  const { mode, active, transition } = useExternalVideo();
  const isAnimated = useMotionAllowed() && active;
  const dragging = useRef(false);
  const rest = mode === 'mini' ? 1 : 0;

  const settle = useCallback(
    (duration: number) => {
      dragging.current = false;
      // The native driver can't animate position and size.
      if (isAnimated) Animated.timing(transition, { toValue: rest, duration, useNativeDriver: false }).start();
      else transition.setValue(rest);
    },
    [transition, rest, isAnimated],
  );
  useEffect(() => settle(MODE_CHANGE_MS), [settle]);
  // The next video opens in full.
  useEffect(() => () => transition.setValue(0), [transition]);

  return {
    onStart() {
      if (!active || !canMinimize()) return false;
      dragging.current = true;
      transition.stopAnimation();
      return true;
    },
    onMove({ dy }) {
      if (dragging.current) transition.setValue(Math.min(1, Math.max(0, dy / Math.max(SHORTEST_TRAVEL, drop))));
    },
    onEnd({ dy, dx, vy }) {
      if (dragging.current && shouldMinimizeExternal(dy, dx, vy)) minimizeToHome();
      else settle(SNAP_BACK_MS);
    },
    onCancel: () => settle(SNAP_BACK_MS),
  };
}
