import { DeviceEventEmitter } from 'react-native';

const EVENT = 'korvex:content-published';

/** Tells the feeds that the signed-in person has published something. */
export function announcePublication(): void {
  DeviceEventEmitter.emit(EVENT);
}

export function onPublication(listener: () => void): () => void {
  const subscription = DeviceEventEmitter.addListener(EVENT, listener);
  return () => subscription.remove();
}
