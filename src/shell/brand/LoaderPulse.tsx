import { useEffect, useRef } from 'react';
import { Animated, Easing, View } from 'react-native';
import { KorvexLogo } from './KorvexLogo';
import {
  BAR_OPACITY,
  BAR_OPACITY_STILL,
  barLayout,
  barTimes,
  type LoaderPulseProps,
  MARK_OPACITY,
  MARK_SCALE,
  MARK_TIMES,
  PULSE_MS,
} from './pulseShape';

/** The loader's mark over its three bars. One value drives all of them, off the application thread. */
export function LoaderPulse({ size, running, barColors }: LoaderPulseProps) {
  const progress = useRef(new Animated.Value(0)).current;

  useEffect(() => {
    progress.setValue(0);
    if (!running) return;
    const turn = Animated.timing(progress, {
      toValue: 1,
      duration: PULSE_MS,
      easing: Easing.linear,
      useNativeDriver: true,
    });
    const loop = Animated.loop(turn);
    loop.start();
    return () => loop.stop();
  }, [running, progress]);

  const follow = (inputRange: number[], outputRange: number[]) => progress.interpolate({ inputRange, outputRange });
  const markStyle = running && {
    opacity: follow(MARK_TIMES, MARK_OPACITY),
    transform: [{ scale: follow(MARK_TIMES, MARK_SCALE) }],
  };
  const { row, bar } = barLayout(size);
  return (
    <>
      <Animated.View style={markStyle}>
        <KorvexLogo size={size} variant="mark" interiorColor="#000000" />
      </Animated.View>
      <View style={row}>
        {barColors.map((backgroundColor, index) => {
          const opacity = running ? follow(barTimes(index), BAR_OPACITY) : BAR_OPACITY_STILL;
          // biome-ignore lint/suspicious/noArrayIndexKey: the three bars never change places
          return <Animated.View key={index} style={[bar, { backgroundColor, opacity }]} />;
        })}
      </View>
    </>
  );
}
