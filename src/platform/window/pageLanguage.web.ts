import type * as Native from './pageLanguage';

export const setPageLanguage: typeof Native.setPageLanguage = (code) => {
  // Most unit tests run without a document.
  if (typeof document !== 'undefined') document.documentElement.lang = code;
};
