import { StyleSheet, View, type ViewProps } from 'react-native';
import { useTheme } from '@/shell/theme/useTheme';

/** A frame around what belongs together. */
export function Panel({ style, ...view }: ViewProps) {
  const { theme } = useTheme();
  return <View {...view} style={[styles.panel, { borderColor: theme.border }, style]} />;
}

const styles = StyleSheet.create({ panel: { gap: 12, padding: 16, borderRadius: 18, borderWidth: 1 } });
