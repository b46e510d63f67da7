import { BackHandler, DeviceEventEmitter } from 'react-native';

/**
 * Reports the back button of Android. The handler that was added last is asked first; true means "done", and
 * nobody else is asked. Returns the function that stops it.
 */
export function onHardwareBack(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
}

/**
 * Android gives the button to a `Modal` alone. This hands it on to the handlers above, so that what lies in the window
 * closes first.
 */
export function passOnHardwareBack(_close: () => void): void {
  DeviceEventEmitter.emit('hardwareBackPress');
}
