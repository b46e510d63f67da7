import { useCallback, useEffect, useRef } from 'react';
import { Animated } from 'react-native';
import { NATIVE_DRIVER } from '@/platform/window/nativeDriver';
import { useLatest } from '@/state/useLatest';

const FADE_MS = 180;

interface ToastCycle {
  visible: boolean;
  message: string;
  type: string;
  duration: number;
  persistent: boolean;
  onHide?: () => void;
}

/** Fades a toast in, waits, fades it out and calls `onHide`. A new message or type restarts the cycle. */
export function useToastCycle({ visible, message, type, duration, persistent, onHide }: ToastCycle) {
  const opacity = useRef(new Animated.Value(0)).current;
  const offset = useRef(new Animated.Value(20)).current;
  // Counts the cycles, so that timers and animations of an earlier one are ignored.
  const turn = useRef(0);
  const latestOnHide = useLatest(onHide);

  const hide = useCallback(() => {
    turn.current += 1;
    const mine = turn.current;
    const fade = { duration: FADE_MS, useNativeDriver: NATIVE_DRIVER };
    Animated.parallel([
      Animated.timing(opacity, { toValue: 0, ...fade }),
      Animated.timing(offset, { toValue: 10, ...fade }),
    ]).start(({ finished }) => {
      if (finished && turn.current === mine) latestOnHide.current?.();
    });
  }, [opacity, offset]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new message or type is a new showing
  useEffect(() => {
    turn.current += 1;
    const mine = turn.current;
    opacity.setValue(0);
    offset.setValue(20);
    if (!visible) return;

    Animated.parallel([
      Animated.timing(opacity, { toValue: 1, duration: FADE_MS, useNativeDriver: NATIVE_DRIVER }),
      Animated.spring(offset, { toValue: 0, damping: 18, stiffness: 220, mass: 0.8, useNativeDriver: NATIVE_DRIVER }),
    ]).start();
    const timer = persistent ? undefined : setTimeout(() => turn.current === mine && hide(), Math.max(0, duration));
    return () => {
      clearTimeout(timer);
      turn.current += 1;
      opacity.stopAnimation();
      offset.stopAnimation();
    };
  }, [visible, message, type, duration, persistent, hide, opacity, offset]);

  return { opacity, transform: [{ translateY: offset }] };
}
