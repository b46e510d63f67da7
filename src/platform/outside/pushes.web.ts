import type * as Native from './pushes';

/* The browser app receives no pushes. */

const NEVER: Native.PushPermission = { granted: false, mayAsk: false };
const nothingToStop = () => undefined;

export const canReceivePushes: typeof Native.canReceivePushes = () => false;
export const preparePushChannels: typeof Native.preparePushChannels = async () => undefined;
export const readPushPermission: typeof Native.readPushPermission = async () => NEVER;
export const askPushPermission: typeof Native.askPushPermission = async () => NEVER;
export const onPushTokenChange: typeof Native.onPushTokenChange = () => nothingToStop;
export const presentPushes: typeof Native.presentPushes = () => undefined;
export const onPushTap: typeof Native.onPushTap = () => nothingToStop;
export const lastPushTap: typeof Native.lastPushTap = async () => null;
export const forgetLastPushTap: typeof Native.forgetLastPushTap = async () => undefined;

export const fetchPushToken: typeof Native.fetchPushToken = async () => {
  throw new Error('A browser receives no pushes.');
};

/** An installed web app has a badge as well. */
export const writeAppBadge: typeof Native.writeAppBadge = async (count) => {
  if ('setAppBadge' in navigator) await navigator.setAppBadge(count);
};
