import { StatusBar } from 'expo-status-bar';
import { useEffect, useState } from 'react';
import { Animated, Easing, type LayoutChangeEvent, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import Svg, { Path } from 'react-native-svg';
import { readReduceMotion } from '@/platform/device/reduceMotion';
import { NATIVE_DRIVER } from '@/platform/window/nativeDriver';
import { BRAND_CHEVRON_PATH } from '@/shell/brand/brandData';
import { KorvexLogo } from '@/shell/brand/KorvexLogo';
import { useLatest } from '@/state/useLatest';

const LONGEST = 900;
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
      <StatusBar style="light" />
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
function useBlink(onEnd: () => void): Animated.Value {
  const [scale] = useState(() => new Animated.Value(1));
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
      scale.stopAnimation();
      scale.setValue(1);
      end();
    }, LONGEST);
    const to = (toValue: number, duration: number, easing: (value: number) => number) =>
      Animated.timing(scale, { toValue, duration, easing, useNativeDriver: NATIVE_DRIVER });

    void readReduceMotion()
      .catch(() => false)
      .then((reduced) => {
        if (ended) return;
        if (reduced) {
          end();
          return;
        }
        Animated.sequence([
          Animated.delay(160),
          to(0.08, 110, Easing.inOut(Easing.quad)),
          Animated.delay(70),
          to(1, 180, Easing.out(Easing.cubic)),
        ]).start(({ finished }) => {
          if (finished) end();
        });
      });

    return () => {
      ended = true;
      clearTimeout(timer);
      scale.stopAnimation();
    };
  }, [scale]);

  return scale;
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center', backgroundColor: '#000000' },
  untouchable: { pointerEvents: 'none' },
});
