import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { Tap } from '@/shell/controls/Tap';
import { AppText } from '@/shell/text/AppText';
import { FittedText } from '@/shell/text/FittedText';
import { VESK_PRIMARY } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import { CheckBadge } from '../parts/CheckBadge';

interface Props {
  label: string;
  emoji: string;
  color: string;
  selected?: boolean;
  onPress: () => void;
}

export function CategoryCard({ label, emoji, color, selected = false, onPress }: Props) {
  const { isDark } = useTheme();
  const tint = `${color}${isDark ? '33' : '1F'}`;
  return (
    <Tap
      label={uiText(label)}
      role="checkbox"
      aria-checked={selected}
      onPress={onPress}
      pressedStyle={styles.pressed}
      style={[styles.card, { backgroundColor: tint, borderColor: selected ? VESK_PRIMARY : 'transparent' }]}
    >
      <View style={styles.top}>
        <AppText style={styles.emoji}>{emoji}</AppText>
        <CheckBadge shown={selected} size={24} />
      </View>
      <FittedText phrase={label} weight="bold" />
    </Tap>
  );
}

const styles = StyleSheet.create({
  card: { minHeight: 96, justifyContent: 'space-between', gap: 8, padding: 14, borderRadius: 20, borderWidth: 2 },
  pressed: { opacity: 0.72 },
  top: { flexDirection: 'row', justifyContent: 'space-between' },
  emoji: { fontSize: 28, lineHeight: 34 },
});
