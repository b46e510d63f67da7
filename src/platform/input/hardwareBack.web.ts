import type * as Native from './hardwareBack';

/** A browser has no such button; its own "back" belongs to the router. */
export const onHardwareBack: typeof Native.onHardwareBack = () => () => {};

/** The window has asked to be closed. */
export const passOnHardwareBack: typeof Native.passOnHardwareBack = (close) => close();
