import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/shell/theme/useTheme';

/** The colours of the logo, shining from above onto a page or card of the given colour. */
export function BrandGlow({ onto }: { onto: string }) {
  const { isDark } = useTheme();
  return (
    <View style={styles.glow}>
      <LinearGradient
        colors={['#4F7BFF', '#8A3BFF', '#FF4F9A']}
        start={[0, 0]}
        end={[1, 0]}
        style={[styles.fill, { opacity: isDark ? 0.34 : 0.2 }]}
      />
      <LinearGradient colors={[`${onto}00`, onto]} style={styles.fill} />
    </View>
  );
}

const styles = StyleSheet.create({
  glow: { position: 'absolute', top: 0, left: 0, right: 0, height: 230, pointerEvents: 'none' },
  fill: { position: 'absolute', inset: 0 },
});
