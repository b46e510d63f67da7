import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/shell/theme/useTheme';
import { type Option, OptionItem } from './OptionItem';

/** A bordered group of options. Without a single one that can be taken it draws nothing. */
export function OptionsSection({ items }: { items: readonly Option[] }) {
  const { theme } = useTheme();
  const usable = items.filter(({ onPress }) => typeof onPress === 'function');
  if (usable.length === 0) return null;
  return (
    <View style={[styles.section, { backgroundColor: theme.background, borderColor: theme.border }]}>
      {usable.map((item, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two options may have the same title
        <OptionItem key={`${item.title}-${index}`} {...item} showDivider={index < usable.length - 1} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { marginBottom: 12, borderRadius: 18, borderWidth: StyleSheet.hairlineWidth, overflow: 'hidden' },
});
