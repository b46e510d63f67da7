import { Animated, StyleSheet, View } from 'react-native';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import type { EmptyInbox } from './filters';
import { useBreathing } from './useBreathing';

export function ActivityEmpty({ icon, title, text }: EmptyInbox) {
  const { theme } = useTheme();
  const between = useBreathing(800, 500);
  return (
    <View style={styles.block}>
      <Animated.View
        style={[styles.mark, { transform: [{ translateY: between(0, -4) }, { scale: between(1, 1.04) }] }]}
      >
        <Animated.View style={[styles.glow, { backgroundColor: theme.primary, opacity: between(0.15, 0.28) }]} />
        <View style={[styles.circle, { backgroundColor: theme.field }]}>
          <Icon name={icon} size={28} color={theme.accent} />
        </View>
      </Animated.View>
      <AppText phrase={title} variant="heading" centered />
      <AppText phrase={text} variant="callout" color="secondaryText" centered />
    </View>
  );
}

const centered = { alignItems: 'center', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  block: { alignSelf: 'center', gap: 6, minHeight: 360, maxWidth: 360, paddingHorizontal: 24, ...centered },
  mark: { width: 74, height: 74, marginBottom: 12, ...centered },
  glow: { ...StyleSheet.absoluteFill, borderRadius: 37 },
  circle: { width: 62, height: 62, borderRadius: 31, ...centered },
});
