import { useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { type AppLayout, appLayout } from './appLayout';

/** The layout metrics of the current window. */
export function useAppLayout(): AppLayout {
  const { width, height } = useWindowDimensions();
  const { left, right } = useSafeAreaInsets();
  return appLayout(width, height, left, right);
}
