import { StyleSheet, Text, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useTheme } from '@/shell/theme/useTheme';

/** A field's label with something about its content at the right. */
export function FieldHead({ label, end }: { label: string; end: string }) {
  const { theme } = useTheme();
  return (
    <View style={styles.head}>
      <Text aria-hidden style={[styles.label, { color: theme.text }]}>
        {uiText(label)}
      </Text>
      <Text numberOfLines={1} style={[styles.end, { color: theme.secondaryText }]}>
        {end}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', justifyContent: 'space-between', gap: 12, marginBottom: 8 },
  label: { fontSize: 13, fontWeight: '600' },
  end: { flexShrink: 1, fontSize: 13 },
});
