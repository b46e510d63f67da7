import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useTheme } from '../theme/useTheme';
import { type Option, OptionItem } from './OptionItem';
import type { SheetControl } from './useSheet';

interface OptionsSectionProps {
  items: readonly Option[];
  /** Closes before a chosen option runs. */
  sheet: SheetControl;
}

/** A bordered group of options. Renders nothing if none of them has an `onPress`. */
export function OptionsSection({ items, sheet }: OptionsSectionProps) {
  const { theme } = useTheme();
  const usable = items.flatMap(({ onPress, ...item }) => (onPress ? [{ ...item, onPress }] : []));
  if (usable.length === 0) return null;
  return (
    <View style={[styles.section, { backgroundColor: theme.background, borderColor: theme.border }]}>
      {usable.map(({ onPress, ...item }, index) => (
        <OptionItem
          key={`${item.icon} ${uiText(item.title)}`}
          {...item}
          onPress={() => sheet.choose(onPress)}
          showDivider={index < usable.length - 1}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { marginBottom: 12, borderRadius: 18, borderWidth: StyleSheet.hairlineWidth, overflow: 'hidden' },
});
