import type * as Native from './idle';

const LONGEST_WAIT_MS = 2000;
const REST_MS = 400;
/** What a press has opened is still being read and drawn. */
const AFTER_PRESS_MS = 1500;

// A browser follows the finger on the thread that runs the app, so it isn't idle until the user has let go.
let busyUntil = 0;
for (const [input, restMs] of Object.entries({
  wheel: REST_MS,
  touchmove: REST_MS,
  keydown: AFTER_PRESS_MS,
  click: AFTER_PRESS_MS,
})) {
  const note = () => {
    busyUntil = Math.max(busyUntil, performance.now() + restMs);
  };
  globalThis.addEventListener?.(input, note, { capture: true, passive: true });
}

export const untilIdle: typeof Native.untilIdle = () =>
  new Promise((resolve) => {
    const check = () => {
      if (performance.now() >= busyUntil) resolve();
      else setTimeout(wait, REST_MS);
    };
    // Safari has no idle callbacks.
    const wait = () =>
      'requestIdleCallback' in globalThis
        ? requestIdleCallback(check, { timeout: LONGEST_WAIT_MS })
        : setTimeout(check, 50);
    wait();
  });
