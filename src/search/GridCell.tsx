import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

const HALF_GAP = 6;

/** The side padding of a list of cells, which brings their edges 16 points from the page's. */
export const GRID_PADDING = 16 - HALF_GAP;

/** Keeps the cards of a list with two columns apart. */
export function GridCell({ children }: { children: ReactNode }) {
  return <View style={styles.cell}>{children}</View>;
}

const styles = StyleSheet.create({ cell: { paddingHorizontal: HALF_GAP, paddingBottom: 22 } });
