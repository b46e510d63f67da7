import type * as Native from './scrollbarRoom';

// Without a fixed gutter, a list that barely overflows toggles its scrollbar endlessly as its width changes.
const gutter: object = { scrollbarGutter: 'stable', scrollbarWidth: 'thin' };
// At phone size a gutter would push every card off centre.
const none: object = { scrollbarWidth: 'none' };
const isPhoneSized = globalThis.matchMedia?.('(max-width: 719px)').matches;

export const scrollbarRoom: typeof Native.scrollbarRoom = isPhoneSized ? none : gutter;
