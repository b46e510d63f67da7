import type { HostInstance, TextInputInstance } from 'react-native';

/**
 * While the user works with keys, keeps the focus on a control that gets disabled, and leads it on from one that goes
 * away. Browsers only, as everything here. Returns the function that ends it.
 */
export function listenForLostFocus(): () => void {
  return () => undefined;
}

/** Remembers what has the focus. The function returned gives it back: if that has gone, to what took its place. */
export function rememberFocus(): () => void {
  return () => undefined;
}

/** Moves the focus to a field if its button was pressed by key. After a touch it would open the screen's keyboard. */
export function returnToField(_field: TextInputInstance | null): void {}

/** For a text field: Enter leaves the focus in it, unless that would leave a keyboard open on the screen. */
export const keptOnEnter: object = {};

/** Moves the focus from the page that was turned to the control in the same place of this one. */
export function takeFocusAlong(_page: HostInstance | null): void {}
