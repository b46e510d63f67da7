import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Store, useStore } from '@/state/Store';
import { aboveTabBar } from './tabBarMetrics';

/** How far the mini bar reaches up from the bottom of the window; 0 without one. */
export const miniBarTop = new Store(0);

/** The bottom padding of a tab's page: room for the tab bar and the mini player above it. */
export function useBottomRoom(): number {
  const { bottom } = useSafeAreaInsets();
  return Math.max(aboveTabBar(bottom), useStore(miniBarTop));
}
