import { AccessibilityInfo } from 'react-native';

/** Has a phone's screen reader speak a text that is not focused. Browsers do so by themselves for the role "alert". */
export function announce(text: string): void {
  // Without a queue, an iPhone breaks one text off for the next.
  AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
}
