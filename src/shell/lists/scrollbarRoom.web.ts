import type * as Native from './scrollbarRoom';

// Without a fixed gutter, a list that barely overflows toggles its scrollbar endlessly as its width changes.
const style: object = { scrollbarGutter: 'stable', scrollbarWidth: 'thin' };

export const scrollbarRoom: typeof Native.scrollbarRoom = style;
