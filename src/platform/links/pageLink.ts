import type { Href } from 'expo-router';
import type { GestureResponderEvent } from 'react-native';

/** The properties that make a pressable a real link in a browser. A phone has no use for them. */
export function linkProps(_page: Href | undefined): object {
  return {};
}

/**
 * Keeps a browser from following a pressed link by itself. Returns false where the app shouldn't either, because the
 * browser opens what is pressed with Ctrl.
 */
export function takePress(_event: GestureResponderEvent): boolean {
  return true;
}
