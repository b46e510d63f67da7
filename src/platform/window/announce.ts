import { AccessibilityInfo } from 'react-native';

/** Has the screen reader speak a text that is not focused. In a browser an element of role "alert" does this. */
export function announce(text: string): void {
  AccessibilityInfo.announceForAccessibility(text);
}
