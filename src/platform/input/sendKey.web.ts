import type { TextInputKeyPressEvent } from 'react-native';
import { hasMouse } from './mouse';
import type * as Native from './sendKey';

/** The key code of a key that an input method takes. Safari reports only this for the Enter that ends a composition. */
const COMPOSING = 229;

export const sendOnEnter: typeof Native.sendOnEnter = (send) => ({
  onKeyPress(event: TextInputKeyPressEvent) {
    const key: unknown = event.nativeEvent;
    if (!(key instanceof KeyboardEvent) || key.key !== 'Enter' || key.shiftKey || !hasMouse()) return;
    if (key.isComposing || key.keyCode === COMPOSING) return;
    event.preventDefault();
    if (!key.repeat) send?.();
  },
});
