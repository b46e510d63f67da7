import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Icon } from '../icons/Icon';
import { AppText } from '../text/AppText';
import { useTheme } from '../theme/useTheme';
import { Tap } from './Tap';

interface CheckboxProps {
  label: string;
  checked: boolean;
  onChange: (checked: boolean) => void;
  disabled?: boolean;
}

/** A statement with a box to tick. The whole row takes the press. */
export function Checkbox({ label, checked, onChange, disabled }: CheckboxProps) {
  useUiLanguage();
  const { theme } = useTheme();
  const box = checked
    ? { backgroundColor: theme.primary, borderColor: theme.primary }
    : { backgroundColor: theme.background, borderColor: theme.secondaryText };
  return (
    <Tap
      role="checkbox"
      label={uiText(label)}
      aria-checked={checked}
      disabled={disabled}
      onPress={() => onChange(!checked)}
      style={styles.row}
    >
      <View style={[styles.box, box]}>{checked && <Icon name="checkmark" size={16} color={theme.onFill} />}</View>
      <AppText phrase={label} variant="callout" style={styles.text} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 10 },
  box: { width: 22, height: 22, borderWidth: 1.5, borderRadius: 5, alignItems: 'center', justifyContent: 'center' },
  text: { flex: 1 },
});
