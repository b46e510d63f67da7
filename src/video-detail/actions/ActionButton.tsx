import { StyleSheet } from 'react-native';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';

export interface VideoAction {
  name: string;
  icon: IconName;
  label: string;
  accent?: 'purple' | 'danger';
  /** For what can be on or off. */
  selected?: boolean;
  onPress: () => unknown;
}

export function ActionButton({ name, icon, label, accent, selected, onPress }: VideoAction) {
  const { theme } = useTheme();
  const accents = { purple: theme.accent, danger: theme.dangerText };
  const color = accent ? accents[accent] : theme.text;
  return (
    <Tap
      testID={`video-action-${name}`}
      label={label}
      aria-pressed={selected}
      onPress={onPress}
      style={[actionStyles.button, { backgroundColor: selected ? theme.accentTint : theme.field }]}
    >
      <Icon name={icon} size={19} color={color} />
      <AppText variant="note" weight="semibold" color={accent === 'danger' ? 'dangerText' : 'text'} numberOfLines={1}>
        {label}
      </AppText>
    </Tap>
  );
}

export const actionStyles = StyleSheet.create({
  button: {
    minWidth: 58,
    height: 44,
    paddingHorizontal: 14,
    borderRadius: 22,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 7,
  },
});
