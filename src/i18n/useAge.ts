import { useSyncExternalStore } from 'react';
import { onAppActivity } from '@/platform/device/appLifecycle';
import { ageText } from './ages';

const MINUTE = 60_000;

let now = Date.now();
const readers = new Set<() => void>();
let stopClock: (() => void) | undefined;

function tick(): void {
  now = Date.now();
  for (const update of readers) update();
}

function subscribe(update: () => void): () => void {
  readers.add(update);
  stopClock ??= startClock();
  return () => {
    readers.delete(update);
    if (readers.size > 0) return;
    stopClock?.();
    stopClock = undefined;
  };
}

function startClock(): () => void {
  tick();
  const timer = setInterval(tick, MINUTE);
  // Timers stand still while the app is in the background.
  const stopFollowing = onAppActivity((activity) => activity === 'active' && tick());
  return () => {
    clearInterval(timer);
    stopFollowing();
  };
}

/** How long ago something happened, kept right for as long as it is shown. */
export function useAge<Time>(time: Time, textOf: (time: Time, now: number) => string = ageText): string {
  return useSyncExternalStore(subscribe, () => textOf(time, stopClock ? now : Date.now()));
}
