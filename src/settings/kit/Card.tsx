import { Children, type ReactNode } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { useMenuColors } from './useMenuColors';

interface Props extends ViewProps {
  destructive?: boolean;
  children: ReactNode;
}

/** A rounded card with a hairline between its children. */
export function Card({ destructive, children, style, ...view }: Props) {
  const { surface, border, danger } = useMenuColors();
  const borderColor = destructive ? `${danger}66` : border;
  return (
    <View {...view} style={[styles.card, { backgroundColor: surface, borderColor }, style]}>
      {Children.map(children, (child, index) => (
        <>
          {index > 0 && <View style={[styles.divider, { backgroundColor: border }]} />}
          {child}
        </>
      ))}
    </View>
  );
}

/** The layout of a row in a card: a tile, texts that take the free room, and what stands at the end. */
export const rowStyles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 58,
    paddingHorizontal: 14,
    paddingVertical: 10,
  },
  texts: { flex: 1, gap: 2 },
});

const styles = StyleSheet.create({
  card: { borderRadius: 18, borderWidth: StyleSheet.hairlineWidth, overflow: 'hidden' },
  divider: { height: StyleSheet.hairlineWidth, marginLeft: 14 },
});
