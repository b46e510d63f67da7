import type * as Native from './hardwareBack';

/** A browser has no such button; its own "back" belongs to the router. */
export const onHardwareBack: typeof Native.onHardwareBack = () => () => {};

/** Closes the modal directly. */
export const passOnHardwareBack: typeof Native.passOnHardwareBack = (close) => close();
