import { BackHandler, DeviceEventEmitter } from 'react-native';

/**
 * Reports Android's back button, and the browser's, to something that lies on top of a page or asks before it is left.
 * The handler that was added last is asked first; true means "done", and nobody else is asked. Returns the function
 * that stops it.
 */
export function onHardwareBack(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
}

/** Reports Android's back button to a page that closes itself. A browser takes the page away without asking it. */
export function onPageBack(handler: () => boolean): () => void {
  return onHardwareBack(handler);
}

/**
 * Android gives the button to a `Modal` alone. This hands it on to the handlers above, so that what lies in the window
 * closes first.
 */
export function passOnHardwareBack(_close: () => void): void {
  DeviceEventEmitter.emit('hardwareBackPress');
}
