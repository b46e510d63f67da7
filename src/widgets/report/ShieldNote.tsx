import { StyleSheet, View } from 'react-native';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';

/** The privacy note at the end of a safety sheet. */
export function ShieldNote({ text }: { text: string }) {
  const { theme } = useTheme();
  return (
    <View style={styles.note}>
      <Icon name="shield-checkmark-outline" size={18} color={theme.accent} />
      <AppText phrase={text} variant="caption" color="secondaryText" style={styles.text} />
    </View>
  );
}

const styles = StyleSheet.create({
  note: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 6, paddingVertical: 8 },
  text: { flex: 1 },
});
