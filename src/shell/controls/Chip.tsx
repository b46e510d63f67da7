import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { uiText, type Wording } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconFont';
import { AppText } from '../text/AppText';
import { useTheme } from '../theme/useTheme';
import { Tap } from './Tap';

interface ChipProps {
  label: Wording;
  /** One of several in a `radiogroup`, or any number of several. */
  role?: 'radio' | 'checkbox';
  icon?: IconName;
  /** Stands before the label in place of an icon, such as an emoji. */
  children?: ReactNode;
  /** Shares the width of its row with the others, with its icon above the label. */
  tile?: boolean;
  chosen: boolean;
  disabled?: boolean;
  onPress: () => unknown;
}

/** A choice among several. It keeps its width when chosen, so that the chips around it stay in place. */
export function Chip({ label, role = 'radio', icon, children, tile, chosen, disabled, onPress }: ChipProps) {
  useUiLanguage();
  const { theme } = useTheme();
  const look = chosen
    ? { backgroundColor: theme.primary, borderColor: theme.primary }
    : { backgroundColor: theme.field, borderColor: theme.border };
  return (
    <Tap
      label={uiText(label)}
      role={role}
      aria-checked={chosen}
      disabled={disabled}
      onPress={onPress}
      style={[styles.chip, tile && styles.tile, look, disabled && styles.off]}
    >
      {icon ? <Icon name={icon} size={18} color={chosen ? theme.onFill : theme.accent} /> : children}
      <AppText
        phrase={label}
        variant="callout"
        weight="semibold"
        color={chosen ? 'onFill' : 'text'}
        centered={tile}
        style={styles.label}
      />
    </Tap>
  );
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 7,
    maxWidth: '100%',
    minHeight: 42,
    paddingHorizontal: 15,
    borderRadius: 21,
    borderWidth: 1,
  },
  tile: { flex: 1, flexDirection: 'column', justifyContent: 'center', paddingVertical: 12, paddingHorizontal: 6 },
  off: { opacity: 0.6 },
  label: { flexShrink: 1 },
});
