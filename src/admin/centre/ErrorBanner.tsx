import { StyleSheet, View } from 'react-native';
import { TextLink } from '@/shell/controls/TextLink';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';

export function ErrorBanner({ phrase, onRetry }: { phrase: string; onRetry: () => void }) {
  const { theme } = useTheme();
  return (
    <View style={[styles.banner, { backgroundColor: theme.dangerTint }]}>
      <Icon name="alert-circle-outline" size={20} color={theme.dangerText} />
      <AppText role="alert" phrase={phrase} variant="callout" color="dangerText" style={styles.text} />
      <TextLink title="Reintentar" onPress={onRetry} />
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 52, paddingHorizontal: 16 },
  text: { flex: 1, paddingVertical: 8 },
});
