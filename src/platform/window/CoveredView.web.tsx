import type * as Native from './CoveredView';

/** In a browser `aria-modal` does the same. */
export const CoveredView: typeof Native.CoveredView = ({ children }) => children;
