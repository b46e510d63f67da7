import type * as Native from './scrollbarRoom';

// A list that only just overflows would else switch its scrollbar on and off for ever, as its width changes with it.
const style: object = { scrollbarGutter: 'stable', scrollbarWidth: 'thin' };

export const scrollbarRoom: typeof Native.scrollbarRoom = style;
