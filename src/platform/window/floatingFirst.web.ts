import type * as Native from './floatingFirst';

/** The keyboard reaches first what comes first. Their `zIndex` keeps them on top. */
export const FLOATING_FIRST: typeof Native.FLOATING_FIRST = true;
