import { StyleSheet, Text, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useTheme } from '@/shell/theme/useTheme';

/** The head of a list of things to select. */
export function SelectionHead({ title, caption }: { title: string; caption: string }) {
  const { theme } = useTheme();
  return (
    <View style={styles.head}>
      <Text role="heading" aria-level={2} style={[styles.title, { color: theme.text }]}>
        {uiText(title)}
      </Text>
      <Text style={[styles.caption, { color: theme.secondaryText }]}>{uiText(caption)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    marginTop: 24,
    marginBottom: 12,
  },
  title: { fontSize: 18, lineHeight: 24, fontWeight: '800' },
  caption: { fontSize: 13, lineHeight: 18 },
});
