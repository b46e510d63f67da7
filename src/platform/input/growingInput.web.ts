import type * as Native from './growingInput';

export const growingInput: typeof Native.growingInput = { fieldSizing: 'content' };
