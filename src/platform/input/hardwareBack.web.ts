import type * as Native from './hardwareBack';
import { onBrowserBack } from './historyStep';

export const onHardwareBack: typeof Native.onHardwareBack = onBrowserBack;

export const onPageBack: typeof Native.onPageBack = () => () => {};

/** Closes the modal directly: here it is Escape that asks for it. */
export const passOnHardwareBack: typeof Native.passOnHardwareBack = (close) => close();
