import { useSyncExternalStore } from 'react';
import { Keyboard } from 'react-native';

function onKeyboardChange(listener: () => void): () => void {
  const subscriptions = [
    Keyboard.addListener('keyboardDidShow', listener),
    Keyboard.addListener('keyboardDidHide', listener),
  ];
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
}

/** Whether the on-screen keyboard is up. A browser never reports one. */
export function useKeyboardShown(): boolean {
  return useSyncExternalStore(onKeyboardChange, () => Keyboard.isVisible());
}
