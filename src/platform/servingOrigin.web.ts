import type * as Native from './servingOrigin';

/** In a browser the local backend serves the app itself. */
export const servingOrigin: typeof Native.servingOrigin = () => globalThis.location.origin;
