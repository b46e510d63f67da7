import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg';
import { useAppLayout } from '@/shell/layout/useAppLayout';

/** A pill whose top edge rises to a hump under the camera button. */
const OUTLINE =
  'M32 7H133C163 7 176 1 200 1S237 7 267 7H368C384 7 397 20 397 35S384 63 368 63H32C16 63 3 51 3 35S16 7 32 7Z';

export const TabBarSurface = memo(function TabBarSurface({ color, isDark }: { color: string; isDark: boolean }) {
  const { tablet } = useAppLayout();
  return (
    <View aria-hidden importantForAccessibility="no-hide-descendants" style={styles.fill}>
      <View
        style={[
          styles.plate,
          tablet && styles.tabletPlate,
          {
            backgroundColor: color,
            boxShadow: isDark ? '0 6px 18px rgba(109, 40, 255, 0.28)' : '0 6px 15px rgba(33, 19, 53, 0.12)',
          },
        ]}
      />
      <Svg width="100%" height="100%" viewBox="0 0 400 64" preserveAspectRatio="none" style={styles.outline}>
        <Defs>
          <LinearGradient id="tab-bar-night" x1="0" y1="0" x2="0" y2="1">
            <Stop offset="0%" stopColor="#30293F" />
            <Stop offset="52%" stopColor="#252031" />
            <Stop offset="100%" stopColor="#1C1925" />
          </LinearGradient>
        </Defs>
        <Path
          d={OUTLINE}
          fill={isDark ? 'url(#tab-bar-night)' : color}
          stroke={isDark ? '#51445F' : '#FFFFFF'}
          strokeWidth={1}
        />
      </Svg>
    </View>
  );
});

const styles = StyleSheet.create({
  fill: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  plate: { position: 'absolute', left: 3, right: 3, top: 8, bottom: 1, borderRadius: 30 },
  // Stretched over a wide bar, the outline is rounder than the plate behind it.
  tabletPlate: { left: 16, right: 16 },
  // A browser paints an element without `position` behind the plate.
  outline: { position: 'absolute' },
});
