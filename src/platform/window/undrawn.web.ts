import type * as Native from './undrawn';

// In a browser it would stay beneath the current one, painted and within the keyboard's reach. This keeps its layout.
const style: object = { contentVisibility: 'hidden' };

export const undrawn: typeof Native.undrawn = style;
