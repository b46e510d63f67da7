import type * as Native from './orientation';

/** Browsers turn the screen for a page in full screen only, and many never do. */
export const lockOrientation: typeof Native.lockOrientation = async (rule) => {
  if (rule === 'default') screen.orientation?.unlock?.();
  else if (document.fullscreenElement) await screen.orientation?.lock?.(rule).catch(() => {});
};

export const turnWithPhone: typeof Native.turnWithPhone = async () => {};
