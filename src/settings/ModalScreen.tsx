import { Link } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { useTheme } from '@/shell/theme/useTheme';

/** A placeholder that only its address opens. */
export function ModalScreen() {
  const { theme } = useTheme();
  return (
    <View style={[styles.page, { backgroundColor: theme.background }]}>
      <Text role="heading" style={[styles.title, { color: theme.text }]}>
        This is a modal
      </Text>
      <Link href="/" dismissTo style={styles.link}>
        <Text style={[styles.linkText, { color: theme.accent }]}>Go to home screen</Text>
      </Link>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 20 },
  title: { fontSize: 32, lineHeight: 38, fontWeight: '700' },
  link: { marginTop: 15, paddingVertical: 12 },
  linkText: { fontSize: 16, lineHeight: 24 },
});
