import { writeAppBadge } from '@/platform/outside/pushes';

const MOST = 99_999;

let requests = 0;
let lastWrite: Promise<void> = Promise.resolve();

/** Shows a number on the app's icon. Of the requests made while a write runs, only the newest is written. */
export function setAppIconBadge(count: number): Promise<void> {
  requests += 1;
  const request = requests;
  const shown = Number.isFinite(count) ? Math.min(Math.max(Math.floor(count), 0), MOST) : 0;
  lastWrite = lastWrite.then(async () => {
    if (request === requests) await writeAppBadge(shown).catch(() => undefined);
  });
  return lastWrite;
}
