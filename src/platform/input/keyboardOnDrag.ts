import type { ScrollViewProps } from 'react-native';

/** Properties of a scroll view that hide the keyboard when the user drags it. */
export const dismissKeyboardOnDrag: Pick<ScrollViewProps, 'keyboardDismissMode'> = { keyboardDismissMode: 'on-drag' };
