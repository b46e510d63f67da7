import { useIsFocused } from 'expo-router';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useKeptFocus } from '@/platform/input/keptFocus';
import { useTheme } from '../theme/useTheme';
import { PageBoundary } from './PageBoundary';
import { screenMaxWidth } from './screenMaxWidth';
import { useAppLayout } from './useAppLayout';

/** Centres a screen in a column as wide as its route allows. `route` is the route's name in its navigator. */
export function AdaptiveScreen({ route, children }: { route: string; children: ReactNode }) {
  const { theme } = useTheme();
  useKeptFocus(useIsFocused());
  const { tablet } = useAppLayout();
  const maxWidth = screenMaxWidth(route);
  const page = <PageBoundary>{children}</PageBoundary>;
  if (maxWidth === undefined) return page;
  return (
    <View style={[styles.scene, { backgroundColor: theme.background }]}>
      <View style={[styles.column, tablet && { maxWidth }]}>{page}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  scene: { flex: 1, minHeight: 0 },
  column: { flex: 1, minHeight: 0, width: '100%', alignSelf: 'center' },
});
