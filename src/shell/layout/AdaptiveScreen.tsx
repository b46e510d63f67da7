import { useIsFocused } from 'expo-router';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { useKeptFocus } from '@/platform/input/keptFocus';
import { MainView } from '@/platform/window/MainView';
import { useTheme } from '../theme/useTheme';
import { PageBoundary } from './PageBoundary';
import { PAGE_NAMES } from './pageNames';
import { screenMaxWidth } from './screenMaxWidth';
import { useAppLayout } from './useAppLayout';

/** Centres a screen in a column as wide as its route allows. `route` is the route's name in its navigator. */
export function AdaptiveScreen({ route, children }: { route: string; children: ReactNode }) {
  useUiLanguage();
  const { theme } = useTheme();
  const isFocused = useIsFocused();
  useKeptFocus(isFocused);
  const { tablet } = useAppLayout();
  const maxWidth = screenMaxWidth(route);
  const name = PAGE_NAMES[route];
  const boundary = <PageBoundary>{children}</PageBoundary>;
  // Each tab is a page of its own.
  const page =
    route === '(tabs)' ? (
      boundary
    ) : (
      <MainView isShown={isFocused} name={name && uiText(name)}>
        {boundary}
      </MainView>
    );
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
