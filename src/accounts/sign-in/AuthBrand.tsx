/*
 * Draws the brand block of the sign-in pages: a logo between two tilted gradient tiles, with the
 * wordmark below. Only the wordmark takes its colour from the current palette; the tile gradients
 * are fixed and look the same in light and dark.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { KorvexLogo } from '@/shell/brand/KorvexLogo';
import { Wordmark } from '@/shell/brand/Wordmark';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { ON_FILL } from '@/shell/theme/palettes';
import { useAuthAppearance } from './authAppearance';

/** The logo between what people come for: games and music. */
export function AuthBrand() {
  const { colors } = useAuthAppearance();
  return (
    <View style={styles.brand}>
      <View style={styles.marks}>
        <Tile icon="game-controller" colors={['#4F7BFF', '#7A3BFF']} style={styles.games} />
        <KorvexLogo size={60} />
        <Tile icon="musical-notes" colors={['#FF4F9A', '#FF9A3D']} style={styles.music} />
      </View>
      <Wordmark style={[styles.name, { color: colors.text }]} />
    </View>
  );
}

interface TileProps {
  icon: IconName;
  /**
   * Exactly two colours, run from the top left corner to the bottom right one.
   */
  colors: readonly [string, string];
  style: StyleProp<ViewStyle>;
}

/**
 * The caller's style comes after the base tile style, so it wins where both set the same key.
 */
function Tile({ icon, colors, style }: TileProps) {
  return (
    <LinearGradient colors={colors} start={[0, 0]} end={[1, 1]} style={[styles.tile, style]}>
      <Icon name={icon} size={22} color={ON_FILL} />
    </LinearGradient>
  );
}

/**
 * The row is 44 + 14 + 60 + 14 + 44 = 176 wide if the logo is as wide as its size. The tiles' top
 * margin counts in the centring, so they sit 7 lower than the middle of the row. The rotations
 * don't change the space they take.
 */
const styles = StyleSheet.create({
  brand: { alignItems: 'center', gap: 8, marginBottom: 16 },
  marks: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  tile: { width: 44, height: 44, marginTop: 14, borderRadius: 15, alignItems: 'center', justifyContent: 'center' },
  games: { transform: [{ rotate: '-9deg' }] },
  music: { transform: [{ rotate: '9deg' }] },
  name: { fontSize: 24 },
});
