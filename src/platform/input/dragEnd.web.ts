import type * as Native from './dragEnd';

export const ignoreNextClick: typeof Native.ignoreNextClick = () => {
  const waiting = new AbortController();
  const options = { capture: true, signal: waiting.signal };
  const forget = () => waiting.abort();
  const ignore = (click: MouseEvent) => {
    click.preventDefault();
    click.stopPropagation();
    forget();
  };
  document.addEventListener('click', ignore, options);
  // Not every drag ends with a click.
  document.addEventListener('pointerdown', forget, options);
  document.addEventListener('keydown', forget, options);
};
