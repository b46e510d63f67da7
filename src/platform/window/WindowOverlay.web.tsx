import { Fragment } from 'react';
import type * as Native from './WindowOverlay';

/** In a browser all pages share one window, so a plain view is enough. */
export const WindowOverlay: typeof Native.WindowOverlay = Fragment;
