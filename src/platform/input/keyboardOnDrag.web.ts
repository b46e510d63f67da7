import type * as Native from './keyboardOnDrag';

/**
 * react-native-web takes every scroll for a drag: the wheel, an arriving message and a field that the browser scrolls into
 * view would take the focus from the input.
 */
export const dismissKeyboardOnDrag: typeof Native.dismissKeyboardOnDrag = {};
