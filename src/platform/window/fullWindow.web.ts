import type * as Native from './fullWindow';

export const enterFullWindow: typeof Native.enterFullWindow = (onLeave) => {
  const stop = new AbortController();
  const { signal } = stop;
  // Some mobile browsers have no full screen. The modal still covers the page.
  document.documentElement.requestFullscreen?.().catch(() => undefined);
  document.addEventListener('fullscreenchange', () => document.fullscreenElement || onLeave(), { signal });
  return () => {
    stop.abort();
    if (document.fullscreenElement) document.exitFullscreen().catch(() => undefined);
  };
};
