import type * as Native from './fullWindow';

export const enterFullWindow: typeof Native.enterFullWindow = (onLeave) => {
  const stop = new AbortController();
  const { signal } = stop;
  // The router tells its own steps by what the entry holds: a copy of it changes no page.
  history.pushState(history.state, '');
  let hasEntry = true;
  addEventListener(
    'popstate',
    () => {
      hasEntry = false;
      onLeave();
    },
    { signal },
  );
  // Phones of some makers can't: the window still covers the page.
  document.documentElement.requestFullscreen?.().catch(() => undefined);
  document.addEventListener('fullscreenchange', () => document.fullscreenElement || onLeave(), { signal });
  return () => {
    stop.abort();
    if (document.fullscreenElement) document.exitFullscreen().catch(() => undefined);
    if (hasEntry) history.back();
  };
};
