import { StyleSheet, Text, View } from 'react-native';
import { uiText, type Wording } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { IconButton } from '../controls/IconButton';
import { useTheme } from '../theme/useTheme';

interface OptionsHeaderProps {
  title: Wording;
  subtitle?: Wording;
  onClose: () => void;
  closeDisabled?: boolean;
}

export function OptionsHeader({ title, subtitle, onClose, closeDisabled }: OptionsHeaderProps) {
  useUiLanguage();
  const { theme } = useTheme();
  return (
    <View style={styles.header}>
      <View style={styles.texts}>
        <Text style={[styles.product, { color: theme.primary }]}>Korvex</Text>
        <Text accessibilityRole="header" style={[styles.title, { color: theme.text }]}>
          {uiText(title)}
        </Text>
        {subtitle && <Text style={[styles.subtitle, { color: theme.secondaryText }]}>{uiText(subtitle)}</Text>}
      </View>
      <IconButton
        icon="close"
        label="Cerrar"
        onPress={onClose}
        disabled={closeDisabled}
        style={[styles.close, { borderColor: theme.border }]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 18 },
  texts: { flex: 1, minWidth: 0 },
  product: { fontSize: 11, fontWeight: '700' },
  title: { fontSize: 21, lineHeight: 27, fontWeight: '700' },
  subtitle: { marginTop: 2, fontSize: 13, lineHeight: 18 },
  close: { borderWidth: 1 },
});
