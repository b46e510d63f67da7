import type * as Native from './WindowOverlay';

/** In a browser all pages share one window, so its children need no layer of their own. */
export const WindowOverlay: typeof Native.WindowOverlay = ({ children }) => children;
