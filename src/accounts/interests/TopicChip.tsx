import { StyleSheet, Text, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { Tap } from '@/shell/controls/Tap';
import { VESK_PRIMARY } from '@/shell/theme/palettes';
import { primaryText, primaryTint } from '@/shell/theme/primaryText';
import { useTheme } from '@/shell/theme/useTheme';
import { CheckBadge } from './CheckBadge';

interface Props {
  label: string;
  emoji?: string;
  selected?: boolean;
  onPress: () => void;
}

export function TopicChip({ label, emoji, selected = false, onPress }: Props) {
  const { theme, isDark } = useTheme();
  const look = selected
    ? { backgroundColor: primaryTint(isDark), borderColor: VESK_PRIMARY }
    : { backgroundColor: theme.background, borderColor: theme.border };
  return (
    <Tap
      label={uiText(label)}
      role="checkbox"
      aria-checked={selected}
      onPress={onPress}
      pressedStyle={styles.pressed}
      style={[styles.chip, look]}
    >
      {emoji && <Text style={styles.emoji}>{emoji}</Text>}
      <Text numberOfLines={1} style={[styles.label, { color: selected ? primaryText(isDark) : theme.text }]}>
        {uiText(label)}
      </Text>
      <View style={styles.check}>
        <CheckBadge shown={selected} size={18} />
      </View>
    </Tap>
  );
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 7,
    minHeight: 44,
    paddingHorizontal: 14,
    borderRadius: 22,
    borderWidth: 1.5,
  },
  pressed: { opacity: 0.68 },
  // On the corner: the chips around must not move.
  check: { position: 'absolute', top: -6, right: -3 },
  emoji: { fontSize: 17, lineHeight: 22 },
  label: { flexShrink: 1, fontSize: 14, lineHeight: 20, fontWeight: '600' },
});
