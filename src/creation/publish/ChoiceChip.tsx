import { StyleSheet, Text } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { primaryText } from '@/shell/theme/primaryText';
import { useTheme } from '@/shell/theme/useTheme';

interface Props {
  name: string;
  icon?: IconName;
  chosen: boolean;
  disabled: boolean;
  onPress: () => void;
}

/** One of several, of which one is chosen. */
export function ChoiceChip({ name, icon, chosen, disabled, onPress }: Props) {
  const { theme, isDark } = useTheme();
  const look = chosen
    ? { backgroundColor: theme.primary, borderColor: theme.primary }
    : { backgroundColor: theme.field, borderColor: theme.border };
  return (
    <Tap
      label={uiText(name)}
      role="radio"
      aria-checked={chosen}
      disabled={disabled}
      onPress={onPress}
      style={[styles.chip, look, disabled && styles.off]}
    >
      {icon && <Icon name={icon} size={18} color={chosen ? '#FFFFFF' : primaryText(isDark)} />}
      <Text style={[styles.name, { color: chosen ? '#FFFFFF' : theme.text }]}>{uiText(name)}</Text>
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
  name: { fontSize: 14, lineHeight: 20, fontWeight: '600' },
});
