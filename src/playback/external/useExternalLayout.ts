import { useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { externalPlayerLayout } from '../frames';

/** The full and the mini frame of the external player in this window. The layer and the watch screen share them. */
export function useExternalLayout() {
  const { width, height } = useWindowDimensions();
  const { top, bottom, left, right } = useSafeAreaInsets();
  return externalPlayerLayout(width, height, top, bottom, left, right);
}
