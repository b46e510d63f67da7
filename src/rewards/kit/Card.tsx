import { type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { useTheme } from '@/shell/theme/useTheme';

/** The surface of the reward pages, for a pressable to wear. */
export function useCardStyle(): StyleProp<ViewStyle> {
  const { theme, isDark } = useTheme();
  return [styles.card, { backgroundColor: isDark ? theme.field : theme.card, borderColor: theme.border }];
}

export function Card({ style, ...view }: ViewProps) {
  return <View {...view} style={[useCardStyle(), style]} />;
}

const styles = StyleSheet.create({
  card: { borderRadius: 20, borderWidth: 1, boxShadow: '0 4px 14px rgba(60, 20, 140, 0.07)' },
});
