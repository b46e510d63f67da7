import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { textOf } from '@/records/fields';
import { KorvexLogo } from '@/shell/brand/KorvexLogo';
import { Picture } from '@/shell/media/Picture';
import { ON_FILL } from '@/shell/theme/palettes';
import { useProfilePicture } from './useProfilePicture';

const BRAND = ['#201239', '#48208B', '#7C3AED'] as const;
const SHADE = ['rgba(16, 8, 32, 0.35)', 'rgba(16, 8, 32, 0)', 'rgba(16, 8, 32, 0.15)'] as const;

/** The person's banner over a pattern of the brand, which shows while there is none. */
export function ProfileBanner({ banner, height }: { banner: unknown; height: number }) {
  const picture = useProfilePicture(textOf(banner).trim());
  return (
    <View aria-hidden style={[styles.banner, { height }]}>
      <LinearGradient colors={BRAND} start={{ x: 0, y: 1 }} end={{ x: 1, y: 0 }} style={styles.fill} />
      <View style={[styles.ring, styles.outerRing]} />
      <View style={[styles.ring, styles.innerRing]} />
      <View style={styles.glow} />
      <View style={styles.mark}>
        <KorvexLogo size={88} color={ON_FILL} />
      </View>
      <Picture source={picture} fallback={null} style={styles.fill} />
      <LinearGradient colors={SHADE} locations={[0, 0.65, 1]} style={styles.fill} />
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { borderRadius: 8, overflow: 'hidden' },
  fill: { position: 'absolute', inset: 0 },
  ring: {
    position: 'absolute',
    aspectRatio: 1,
    borderRadius: 150,
    borderWidth: 1,
    borderColor: ON_FILL,
    opacity: 0.13,
  },
  outerRing: { width: 300, top: -150, right: -70 },
  innerRing: { width: 210, top: -105, right: -25 },
  glow: {
    position: 'absolute',
    left: -50,
    bottom: -110,
    width: 190,
    height: 190,
    borderRadius: 95,
    backgroundColor: 'rgba(167, 139, 250, 0.12)',
  },
  mark: { position: 'absolute', right: 30, bottom: 27, opacity: 0.14 },
});
