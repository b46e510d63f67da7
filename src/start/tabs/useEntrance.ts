import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { NATIVE_DRIVER } from '@/platform/window/nativeDriver';

const DURATION = 280;
const RISE = 24;

/** Fades in what has just appeared while it rises to its place. */
export function useEntrance() {
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    Animated.timing(progress, { toValue: 1, duration: DURATION, useNativeDriver: NATIVE_DRIVER }).start();
  }, [progress]);
  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [RISE, 0] });
  return { opacity: progress, transform: [{ translateY }] };
}
