import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { ON_FILL, VESK_PRIMARY } from '@/shell/theme/palettes';

const SKIES = {
  night: ['#1A0748', '#3D12A3', '#6A1BB8'],
  brand: ['#5516DB', VESK_PRIMARY, '#9B2FE0'],
} as const;

/** For what matters less on such a card. */
export const ON_SKY_SOFT = '#EFE6FF';
export const ON_SKY_GOLD = '#FFD84D';
/** The fill of a small tile on it. */
export const SKY_TILE = 'rgba(12, 2, 40, 0.35)';

const GLINT = 'M0 -10Q1.4 -1.4 10 0Q1.4 1.4 0 10Q-1.4 1.4 -10 0Q-1.4 -1.4 0 -10Z';
/** They keep to the edges, away from the text. */
const STARS = [
  { left: '4%', top: 9, size: 9, opacity: 0.7 },
  { left: '27%', top: 5, size: 6, opacity: 0.45 },
  { left: '63%', top: 4, size: 11, opacity: 0.6 },
  { left: '95%', top: 14, size: 7, opacity: 0.5 },
  { left: '2%', bottom: 18, size: 6, opacity: 0.45 },
  { left: '24%', bottom: 5, size: 10, opacity: 0.55 },
  { left: '57%', bottom: 5, size: 6, opacity: 0.4 },
] as const;

interface StarryCardProps {
  sky?: keyof typeof SKIES;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** The violet card at the top of a reward page. It is the same in both themes, and carries white text. */
export function StarryCard({ sky = 'night', style, children }: StarryCardProps) {
  return (
    <LinearGradient colors={SKIES[sky]} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={[styles.card, style]}>
      <View aria-hidden style={styles.stars}>
        {STARS.map(({ size, ...spot }) => (
          <View key={spot.left} style={[styles.star, spot]}>
            <Svg width={size} height={size} viewBox="-10 -10 20 20">
              <Path d={GLINT} fill={ON_FILL} />
            </Svg>
          </View>
        ))}
      </View>
      {children}
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: 24, overflow: 'hidden' },
  stars: { position: 'absolute', inset: 0, pointerEvents: 'none' },
  star: { position: 'absolute' },
});
