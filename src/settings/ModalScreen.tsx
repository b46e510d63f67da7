import { Link } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';

/** A placeholder that only its address opens. */
export function ModalScreen() {
  const { theme } = useTheme();
  return (
    <View style={[styles.page, { backgroundColor: theme.background }]}>
      <AppText role="heading" weight="bold" style={styles.title} phrase="This is a modal" />
      <Link href="/" dismissTo style={styles.link}>
        <AppText color="accent" style={styles.linkText} phrase="Go to home screen" />
      </Link>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 20 },
  title: { fontSize: 32, lineHeight: 38 },
  link: { marginTop: 15, paddingVertical: 12 },
  linkText: { fontSize: 16, lineHeight: 24 },
});
