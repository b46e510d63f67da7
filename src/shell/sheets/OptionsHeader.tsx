import { StyleSheet, View } from 'react-native';
import type { Wording } from '@/i18n/uiText';
import { IconButton } from '../controls/IconButton';
import { AppText } from '../text/AppText';
import { useTheme } from '../theme/useTheme';

interface OptionsHeaderProps {
  title: Wording;
  subtitle?: Wording;
  onClose: () => void;
  closeDisabled?: boolean;
}

export function OptionsHeader({ title, subtitle, onClose, closeDisabled }: OptionsHeaderProps) {
  const { theme } = useTheme();
  return (
    <View style={styles.header}>
      <View style={styles.texts}>
        <AppText variant="tiny" weight="bold" color="accent">
          Korvex
        </AppText>
        <AppText phrase={title} accessibilityRole="header" variant="title" />
        {subtitle && <AppText phrase={subtitle} variant="note" color="secondaryText" style={styles.subtitle} />}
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
  subtitle: { marginTop: 2 },
  close: { borderWidth: 1 },
});
