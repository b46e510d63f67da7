import type * as Native from './alert';
import { type AlertButton, enqueueAlert } from './alertQueue';

const OK: readonly AlertButton[] = [{ text: 'OK' }];

/** `Alert` does nothing in a browser: the dialog hosts of the app show these. */
export const presentAlert: typeof Native.presentAlert = (title, message = '', buttons = OK, options = {}) =>
  enqueueAlert({ title, message, buttons: buttons.length > 0 ? buttons : OK, options });
