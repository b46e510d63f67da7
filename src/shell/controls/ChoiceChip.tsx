import { StyleSheet, Text } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconFont';
import { primaryText } from '../theme/primaryText';
import { useTheme } from '../theme/useTheme';
import { Tap } from './Tap';

interface ChoiceChipProps {
  label: string;
  icon?: IconName;
  chosen: boolean;
  disabled?: boolean;
  onPress: () => void;
}

/** One of several, of which one is chosen. They stand in a `radiogroup`. */
export function ChoiceChip({ label, icon, chosen, disabled, onPress }: ChoiceChipProps) {
  const { theme, isDark } = useTheme();
  const look = chosen
    ? { backgroundColor: theme.primary, borderColor: theme.primary }
    : { backgroundColor: theme.field, borderColor: theme.border };
  return (
    <Tap
      label={uiText(label)}
      role="radio"
      aria-checked={chosen}
      disabled={disabled}
      onPress={onPress}
      style={[styles.chip, look, disabled && styles.off]}
    >
      {icon && <Icon name={icon} size={18} color={chosen ? '#FFFFFF' : primaryText(isDark)} />}
      <Text style={[styles.label, { color: chosen ? '#FFFFFF' : theme.text }]}>{uiText(label)}</Text>
    </Tap>
  );
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 7,
    minHeight: 42,
    paddingHorizontal: 15,
    borderRadius: 21,
    borderWidth: 1,
  },
  off: { opacity: 0.6 },
  label: { fontSize: 14, lineHeight: 20, fontWeight: '600' },
});
