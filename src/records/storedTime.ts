import type { StoredRecord } from './storedRecord';

/** A stored time in milliseconds, be it a timestamp, {seconds}, a date or a text. 0 when there is none. */
export function millisOf(time: unknown): number {
  if (typeof time === 'object' && time !== null) {
    if ('toMillis' in time && typeof time.toMillis === 'function') return time.toMillis();
    if ('seconds' in time) return Number(time.seconds) * 1000 || 0;
  }
  return new Date(time as string).getTime() || 0;
}

/** Equal times keep their order, unknown ones come last. */
export function newestFirst<T extends StoredRecord>(records: readonly T[]): T[] {
  return [...records].sort((a, b) => millisOf(b.createdAt) - millisOf(a.createdAt));
}
