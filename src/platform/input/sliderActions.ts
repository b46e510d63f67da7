import type { AccessibilityActionInfo } from 'react-native';

/**
 * What a screen reader has to be told about a slider beside its role "adjustable". An iPhone knows its gestures by that
 * role, and would offer these names, untranslated, as further actions.
 */
export const SLIDER_ACTIONS: AccessibilityActionInfo[] =
  process.env.EXPO_OS === 'android' ? [{ name: 'increment' }, { name: 'decrement' }] : [];
