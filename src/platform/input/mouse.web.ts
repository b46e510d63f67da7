import type * as Native from './mouse';

export const hasMouse: typeof Native.hasMouse = () => matchMedia('(hover: hover) and (pointer: fine)').matches;
