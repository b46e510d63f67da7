import { useEffect, useState } from 'react';
import { Animated, Easing, type LayoutChangeEvent, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import Svg, { Path } from 'react-native-svg';
import { readReduceMotion } from '@/platform/device/reduceMotion';
import { LightStatusBar } from '@/platform/window/LightStatusBar';
import { NATIVE_DRIVER } from '@/platform/window/nativeDriver';
import { BRAND_CHEVRON_PATH } from '@/shell/brand/brandData';
import { KorvexLogo } from '@/shell/brand/KorvexLogo';
import { useLatest } from '@/state/useLatest';

const LONGEST = 900;
const BLINK_MS = 520;
/**
 * The chevron's scale over time: it shuts with a quadratic easing and opens with a cubic one. It is one animation,
 * because in a sequence each part begins a frame late, which a slow phone's start feels.
 */
const BLINK = {
  inputRange: [160, 187, 215, 243, 270, 340, 385, 430, 475, BLINK_MS],
  outputRange: [1, 0.885, 0.54, 0.195, 0.08, 0.08, 0.61, 0.885, 0.985, 1],
  extrapolate: 'clamp' as const,
};
const HEIGHT_PER_WIDTH = 510 / 674;

interface Props {
  onLayout: (event: LayoutChangeEvent) => void;
  onAnimationComplete: () => void;
}

/** The first thing people see: the mark on black, blinking once. */
export function BrandSplash({ onLayout, onAnimationComplete }: Props) {
  const window = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const blink = useBlink(onAnimationComplete);
  const width = Math.min(176, Math.max(104, 0.34 * window.width), Math.max(80, 0.35 * window.height));
  const size = { width, height: width * HEIGHT_PER_WIDTH };

  return (
    <View style={[styles.screen, { paddingTop: insets.top, paddingBottom: insets.bottom }]} onLayout={onLayout}>
      <LightStatusBar />
      <View style={[size, styles.untouchable]}>
        <KorvexLogo variant="mark" size={width} hideChevron />
        <Animated.View
          aria-hidden
          style={[StyleSheet.absoluteFill, { transform: [{ scaleY: blink }] }]}
          importantForAccessibility="no-hide-descendants"
        >
          <Svg {...size} viewBox="180 258 674 510">
            <Path
              d={BRAND_CHEVRON_PATH}
              stroke="#FFFFFF"
              strokeWidth={55}
              strokeLinecap="round"
              strokeLinejoin="round"
              fill="none"
            />
          </Svg>
        </Animated.View>
      </View>
    </View>
  );
}

/** Animates the chevron's scale from 1 down to a line and back. Calls `onEnd` once. */
function useBlink(onEnd: () => void) {
  const [elapsed] = useState(() => new Animated.Value(0));
  const latestOnEnd = useLatest(onEnd);

  useEffect(() => {
    let ended = false;
    const end = () => {
      if (ended) return;
      ended = true;
      clearTimeout(timer);
      latestOnEnd.current();
    };
    const timer = setTimeout(() => {
      elapsed.stopAnimation();
      elapsed.setValue(BLINK_MS);
      end();
    }, LONGEST);

    void readReduceMotion()
      .catch(() => false)
      .then((reduced) => {
        if (ended) return;
        if (reduced) {
          end();
          return;
        }
        Animated.timing(elapsed, {
          toValue: BLINK_MS,
          duration: BLINK_MS,
          easing: Easing.linear,
          useNativeDriver: NATIVE_DRIVER,
        }).start(({ finished }) => {
          if (finished) end();
        });
      });

    return () => {
      ended = true;
      clearTimeout(timer);
      elapsed.stopAnimation();
    };
  }, [elapsed]);

  return elapsed.interpolate(BLINK);
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center', backgroundColor: '#000000' },
  untouchable: { pointerEvents: 'none' },
});
