import { StyleSheet, Text, type TextProps } from 'react-native';
import { useTheme } from '../theme/useTheme';

/** The product's name in its two colours. */
export function Wordmark({ style, role }: Pick<TextProps, 'style' | 'role'>) {
  const { theme } = useTheme();
  return (
    <Text role={role} numberOfLines={1} style={[styles.name, { color: theme.text }, style]}>
      Kor<Text style={{ color: theme.accent }}>vex</Text>
    </Text>
  );
}

const styles = StyleSheet.create({ name: { fontSize: 20, fontWeight: '800', letterSpacing: -0.4 } });
