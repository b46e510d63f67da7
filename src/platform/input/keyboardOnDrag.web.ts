import type * as Native from './keyboardOnDrag';

/** react-native-web takes every scroll for a drag, so an arriving message would take the focus from the input. */
export const dismissKeyboardOnDrag: typeof Native.dismissKeyboardOnDrag = {};
