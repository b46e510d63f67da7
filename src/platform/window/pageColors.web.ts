import type * as Native from './pageColors';

/** Colours the browser's own parts as well: scrollbars, the pickers of fields, and the bar around the page. */
export const setPageColors: typeof Native.setPageColors = (background, scheme) => {
  document.documentElement.style.colorScheme = scheme;
  document.documentElement.style.backgroundColor = background;
  document.body.style.backgroundColor = background;
  document.querySelector('meta[name="theme-color"]')?.setAttribute('content', background);
};
