import { useEffect } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Store, useStore } from '@/state/Store';
import { aboveTabBar } from './tabBarMetrics';

/** How far the mini bar reaches up from the bottom of the window; 0 without one. */
export const miniBarTop = new Store(0);

/** Lets pages and toasts make room for a minimised player that reaches up this far; 0 while it doesn't show. */
export function useMiniBarTop(top: number): void {
  useEffect(() => {
    if (top === 0) return;
    miniBarTop.set(top);
    return () => miniBarTop.set(0);
  }, [top]);
}

/** The bottom padding of a tab's page: room for the tab bar and the mini player above it. */
export function useBottomRoom(): number {
  const { bottom } = useSafeAreaInsets();
  return Math.max(aboveTabBar(bottom), useStore(miniBarTop));
}
