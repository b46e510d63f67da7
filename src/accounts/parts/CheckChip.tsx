/*
 * Draws a pill with the caller's content, a label and a check badge on its corner. It keeps no
 * state: a press only calls onPress, and the parent has to pass the new `selected` back before the
 * colours, the accessibility state and the badge change.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { Tap } from '@/shell/controls/Tap';
import { VESK_PRIMARY } from '@/shell/theme/palettes';
import { primaryText, primaryTint } from '@/shell/theme/primaryText';
import { useTheme } from '@/shell/theme/useTheme';
import { CheckBadge } from './CheckBadge';

interface Props {
  /**
   * Goes through uiText for the accessible name and the visible text alike, so callers pass the
   * untranslated phrase.
   */
  label: string;
  selected: boolean;
  /** While it is not selected. */
  background: string;
  disabled?: boolean;
  onPress: () => void;
  /** Stands before the label. */
  children: ReactNode;
}

/** One of several things of which any number may be selected. */
export function CheckChip({ label, selected, background, disabled, onPress, children }: Props) {
  const { theme, isDark } = useTheme();
  // Both looks set the same two colours and leave the border width to the styles, so selecting
  // doesn't resize the chip.
  const look = selected
    ? { backgroundColor: primaryTint(isDark), borderColor: VESK_PRIMARY }
    : { backgroundColor: background, borderColor: theme.border };
  return (
    <Tap
      label={uiText(label)}
      role="checkbox"
      aria-checked={selected}
      disabled={disabled}
      onPress={onPress}
      pressedStyle={styles.pressed}
      style={[styles.chip, look]}
    >
      {children}
      <Text numberOfLines={1} style={[styles.label, { color: selected ? primaryText(isDark) : theme.text }]}>
        {uiText(label)}
      </Text>
      <View style={styles.check}>
        <CheckBadge shown={selected} size={18} />
      </View>
    </Tap>
  );
}

/**
 * The radius is half the minimum height, 22 of 44, which makes the ends fully round.
 */
const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 44,
    paddingHorizontal: 12,
    borderRadius: 22,
    borderWidth: 1.5,
  },
  pressed: { opacity: 0.68 },
  label: { flexShrink: 1, fontSize: 14, lineHeight: 20, fontWeight: '600' },
  // On the corner: the chips around must not move.
  check: { position: 'absolute', top: -6, right: -3 },
});
