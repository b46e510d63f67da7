import Constants, { ExecutionEnvironment } from 'expo-constants';
import { StatusBar } from 'expo-status-bar';
import { type ReactNode, useLayoutEffect } from 'react';
import { Store, useStore } from '@/state/Store';

/**
 * An iPhone doesn't follow `StatusBar`: it asks a page's options. On Android these would overrule `StatusBar`, and Expo's
 * development app refuses them.
 */
const PAGES_DECIDE =
  process.env.EXPO_OS === 'ios' && Constants.executionEnvironment !== ExecutionEnvironment.StoreClient;

/** How many `LightStatusBar`s are mounted. */
const mounted = new Store(0);

/** Turns clock and battery light, for as long as it is mounted. Belongs into everything that is black in both themes. */
export function LightStatusBar(): ReactNode {
  useLayoutEffect(() => {
    if (!PAGES_DECIDE) return;
    mounted.set(mounted.get() + 1);
    return () => mounted.set(mounted.get() - 1);
  }, []);
  return <StatusBar style="light" />;
}

/** What the options of every page say, because an iPhone may ask the one beneath. */
export function usePageStatusBar(isDark: boolean): { statusBarStyle?: 'light' | 'dark' } {
  const isLight = useStore(mounted, (count) => isDark || count > 0);
  return PAGES_DECIDE ? { statusBarStyle: isLight ? 'light' : 'dark' } : {};
}
