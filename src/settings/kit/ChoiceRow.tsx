import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Tap } from '@/shell/controls/Tap';
import { AppText } from '@/shell/text/AppText';
import { rowStyles } from './Card';
import { useMenuColors } from './useMenuColors';

interface Props {
  title: string;
  subtitle: string;
  selected: boolean;
  /** This choice is being applied. */
  pending?: boolean;
  disabled?: boolean;
  onPress: () => unknown;
  /** The icon or flag in the tile. */
  children: ReactNode;
}

/** One radio button of a `MenuSection` with `isChoice`. */
export function ChoiceRow({ title, subtitle, selected, pending, disabled, onPress, children }: Props) {
  const { accent, accentSurface, background, border, secondaryText } = useMenuColors();
  const tile = selected
    ? { backgroundColor: accentSurface, borderColor: accent }
    : { backgroundColor: background, borderColor: border };
  const ring = pending ? styles.pending : { borderColor: selected ? accent : secondaryText };
  return (
    <Tap
      role="radio"
      label={title}
      accessibilityHint={subtitle}
      aria-checked={selected}
      disabled={disabled}
      onPress={onPress}
      style={rowStyles.row}
    >
      <View style={[styles.tile, tile]}>{children}</View>
      <View style={rowStyles.texts}>
        <AppText weight="semibold" color={selected ? 'accent' : 'text'}>
          {title}
        </AppText>
        <AppText variant="note" color="secondaryText">
          {subtitle}
        </AppText>
      </View>
      <View style={[styles.radio, ring]}>
        {(selected || pending) && <View style={[styles.dot, { backgroundColor: accent }]} />}
      </View>
    </Tap>
  );
}

const styles = StyleSheet.create({
  tile: { width: 42, height: 42, borderRadius: 13, borderWidth: 1, alignItems: 'center', justifyContent: 'center' },
  radio: { width: 22, height: 22, borderRadius: 11, borderWidth: 2, alignItems: 'center', justifyContent: 'center' },
  pending: { borderColor: 'transparent', opacity: 0.5 },
  dot: { width: 10, height: 10, borderRadius: 5 },
});
