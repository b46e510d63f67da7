import { StyleSheet, Text, type TextProps } from 'react-native';
import { primaryText } from '../theme/primaryText';
import { useTheme } from '../theme/useTheme';

/** The product's name in its two colours. */
export function Wordmark({ style, role }: Pick<TextProps, 'style' | 'role'>) {
  const { theme, isDark } = useTheme();
  return (
    <Text role={role} numberOfLines={1} style={[styles.name, { color: theme.text }, style]}>
      Kor<Text style={{ color: primaryText(isDark) }}>vex</Text>
    </Text>
  );
}

const styles = StyleSheet.create({ name: { fontSize: 20, fontWeight: '800', letterSpacing: -0.4 } });
