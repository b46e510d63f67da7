import { BackHandler } from 'react-native';

/**
 * Reports the back button of Android. The handler that was added last is asked first; true means "done", and
 * nobody else is asked. Returns the function that stops it.
 */
export function onHardwareBack(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
}
