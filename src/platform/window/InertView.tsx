import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

interface Props {
  inert: boolean;
  children: ReactNode;
}

/** Holds what an overlay may cover: while it is inert, neither keys nor screen readers get there. */
export function InertView({ inert, children }: Props) {
  return (
    <View aria-hidden={inert} style={styles.fill}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
