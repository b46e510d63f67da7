import type * as Native from './GestureRoot';

/** Browsers need none, and the library would make the first page a fifth heavier. */
export const GestureRoot: typeof Native.GestureRoot = ({ children }) => children;
