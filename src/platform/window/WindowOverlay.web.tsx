import { Fragment } from 'react';
import type * as Native from './WindowOverlay';

/** Pages are boxes like all others here. */
export const WindowOverlay: typeof Native.WindowOverlay = Fragment;
