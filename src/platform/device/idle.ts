const LONGEST_WAIT_MS = 2000;

/** Resolves when the app has nothing to draw. Work that nobody waits for begins with it. */
export function untilIdle(): Promise<void> {
  return new Promise((resolve) => requestIdleCallback(() => resolve(), { timeout: LONGEST_WAIT_MS }));
}
