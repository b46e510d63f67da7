import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

interface Props {
  isCovered: boolean;
  children: ReactNode;
}

/** Keeps a screen reader away from its children while they are covered. Android knows no modal views. */
export function CoveredView({ isCovered, children }: Props): ReactNode {
  return (
    // A view that may be collapsed moves its children to another native view whenever `aria-hidden` changes.
    <View aria-hidden={isCovered} collapsable={false} pointerEvents="box-none" style={styles.fill}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
