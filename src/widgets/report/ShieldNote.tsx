import { StyleSheet, Text, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { Icon } from '@/shell/icons/Icon';
import { useTheme } from '@/shell/theme/useTheme';

/** Tells at the end of a safety sheet who gets to know what. */
export function ShieldNote({ text }: { text: string }) {
  const { theme } = useTheme();
  return (
    <View style={styles.note}>
      <Icon name="shield-checkmark-outline" size={18} color={theme.accent} />
      <Text style={[styles.text, { color: theme.secondaryText }]}>{uiText(text)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  note: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 6, paddingVertical: 8 },
  text: { flex: 1, fontSize: 12, lineHeight: 17 },
});
