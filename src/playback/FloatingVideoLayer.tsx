import { usePathname } from 'expo-router';
import { memo, useEffect, useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { NATIVE_DRIVER } from '@/platform/window/nativeDriver';
import { useMiniBarTop } from '@/shell/layout/bottomRoom';
import { useAppLayout } from '@/shell/layout/useAppLayout';
import { miniPlayerFrame } from './frames';
import { MiniPlayerBar } from './mini-player/MiniPlayerBar';
import { useOwnPlayer, useVideo } from './VideoProvider';

const TAB_PATHS = [
  '/',
  '/index',
  '/home',
  '/community',
  '/comunidad',
  '/activity',
  '/actividad',
  '/profile',
  '/perfil',
];
const ENTRANCE = 200;

interface Props {
  /** The copy that fades in at the end of the minimise animation, before the real bar takes over. */
  preview?: boolean;
  transitionProgress?: Animated.Value;
}

/** The bar in which an own video plays on over the tabs. */
export const FloatingVideoLayer = memo(function FloatingVideoLayer({ preview = false, transitionProgress }: Props) {
  const { minimizeProgress } = useOwnPlayer();
  const { video, mode } = useVideo();
  const { tablet } = useAppLayout();
  const { width, height } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const isOnTabs = TAB_PATHS.includes(usePathname().replace(/\/+$/, '') || '/');
  const isVisible = video !== null && (preview || (mode === 'mini' && isOnTabs));
  const isSettled = !preview && mode === 'mini' && minimizeProgress >= 0.99;
  const entrance = useEntrance(isVisible && !preview, isSettled);
  const frame = miniPlayerFrame(width, height, insets, tablet);
  useMiniBarTop(isVisible && !preview ? frame.bottom + frame.height : 0);
  if (!isVisible) return null;

  const fadeIn = transitionProgress?.interpolate({
    inputRange: [0, 0.72, 1],
    outputRange: [0, 0, 1],
    extrapolate: 'clamp',
  });
  const motion = preview ? { opacity: fadeIn ?? 0 } : isSettled ? undefined : entrance;
  return (
    <View style={[styles.layer, preview && styles.untouchable]}>
      <Animated.View
        style={[styles.bar, { left: frame.x, bottom: frame.bottom, width: frame.width, height: frame.height }, motion]}
      >
        <MiniPlayerBar />
      </Animated.View>
    </View>
  );
});

/** The bar's entrance animation. `atOnce` skips it when the player was dragged there. */
function useEntrance(shown: boolean, atOnce: boolean) {
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    progress.setValue(shown && atOnce ? 1 : 0);
    if (!shown || atOnce) return;
    const animation = Animated.timing(progress, { toValue: 1, duration: ENTRANCE, useNativeDriver: NATIVE_DRIVER });
    animation.start();
    return () => animation.stop();
  }, [progress, shown, atOnce]);
  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [12, 0] });
  return { opacity: progress, transform: [{ translateY }] };
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 10_000, elevation: 30, pointerEvents: 'box-none' },
  untouchable: { pointerEvents: 'none' },
  bar: { position: 'absolute' },
});
