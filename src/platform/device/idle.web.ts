import type * as Native from './idle';

const LONGEST_WAIT_MS = 2000;
const REST_MS = 400;

// A browser follows the finger on the thread that runs the app, so it isn't idle until the user has let go.
let lastMove = -REST_MS;
const noteMove = () => {
  lastMove = performance.now();
};
for (const move of ['wheel', 'touchmove'])
  globalThis.addEventListener?.(move, noteMove, { capture: true, passive: true });

export const untilIdle: typeof Native.untilIdle = () =>
  new Promise((resolve) => {
    const check = () => {
      if (performance.now() - lastMove >= REST_MS) resolve();
      else setTimeout(wait, REST_MS);
    };
    // Safari has no idle callbacks.
    const wait = () =>
      'requestIdleCallback' in globalThis
        ? requestIdleCallback(check, { timeout: LONGEST_WAIT_MS })
        : setTimeout(check, 50);
    wait();
  });
