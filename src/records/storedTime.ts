import { fieldsOf, numberOf } from './fields.ts';

/** A stored time in milliseconds, be it a timestamp, {seconds}, a date or a text. 0 when there is none. */
export function millisOf(time: unknown): number {
  if (time instanceof Date || typeof time === 'string' || typeof time === 'number')
    return new Date(time).getTime() || 0;
  const { toMillis, seconds } = fieldsOf(time);
  return typeof toMillis === 'function' ? toMillis.call(time) : numberOf(seconds) * 1000;
}

/** Equal times keep their order, unknown ones come last. */
export function newestFirst<T extends { readonly id: string; readonly createdAt?: unknown }>(
  records: readonly T[],
): T[] {
  return [...records].sort((a, b) => millisOf(b.createdAt) - millisOf(a.createdAt));
}
