import { Animated, StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { useTheme } from '@/shell/theme/useTheme';
import { useBreathing } from './useBreathing';

export function ActivitySkeleton({ count }: { count: number }) {
  useUiLanguage();
  const grey = { backgroundColor: useTheme().theme.border };
  const between = useBreathing(700);
  return (
    <Animated.View role="progressbar" aria-label={uiText('Cargando...')} style={{ opacity: between(0.38, 0.8) }}>
      {Array.from({ length: count }, (_, index) => index).map((row) => (
        <View key={row} style={styles.row}>
          <View style={[styles.avatar, grey]} />
          <View style={styles.lines}>
            <View style={[styles.bar, grey, { width: '88%', height: 10 }]} />
            <View style={[styles.bar, grey, { width: '62%', height: 9 }]} />
            <View style={[styles.bar, grey, { width: 34, height: 7 }]} />
          </View>
          <View style={[styles.thumbnail, grey]} />
        </View>
      ))}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 14, minHeight: 76, paddingHorizontal: 16 },
  avatar: { width: 46, height: 46, borderRadius: 23 },
  lines: { flex: 1, gap: 7 },
  bar: { borderRadius: 5 },
  thumbnail: { width: 48, height: 48, borderRadius: 9 },
});
