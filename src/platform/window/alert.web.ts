import { useStore } from '@/state/Store';
import type * as Native from './alert';
import { alerts, enqueueAlert, OK } from './alertQueue';

/** `Alert` does nothing in a browser: the dialog hosts of the app show these. */
export const presentAlert: typeof Native.presentAlert = (title, message = '', buttons = OK, options = {}) =>
  enqueueAlert({ title, message, buttons: buttons.length > 0 ? buttons : OK, options });

export const useIsAlertOpen: typeof Native.useIsAlertOpen = () => useStore(alerts, ({ waiting }) => waiting.length > 0);
