/*
 * Computes a field's next value from its current one and a transform, leaving the stored value
 * untouched, and pairs it with what the writer hears back.
 */
import type { Timestamp, Transform, Value } from './model.ts';
import { sameValue } from './values.ts';

interface Outcome {
  /** What the field holds from now on. */
  readonly value: Value;
  /** What the writer is told. */
  readonly result: Value;
}

export function transformed(current: Value | undefined, transform: Transform, time: Timestamp): Outcome {
  switch (transform.kind) {
    case 'serverTime':
      return told(time);
    case 'increment':
      // A missing or non-numeric field counts as absent, not as an error: incrementing "a" by 5
      // gives 5.
      return told(typeof current === 'number' ? current + transform.by : transform.by);
    case 'maximum':
      return told(typeof current === 'number' ? Math.max(current, transform.by) : transform.by);
    case 'minimum':
      return told(typeof current === 'number' ? Math.min(current, transform.by) : transform.by);
    case 'union':
      // The writer gets null, not the merged list.
      return { value: union(Array.isArray(current) ? current : [], transform.values), result: null };
    case 'remove':
      return { value: without(Array.isArray(current) ? current : [], transform.values), result: null };
  }
}

function told(value: Value): Outcome {
  return { value, result: value };
}

function union(list: readonly Value[], added: readonly Value[]): Value[] {
  const all = [...list];
  for (const value of added) {
    // Checking the growing list also drops repeats among the added values: [1, 1] with [2, 2]
    // gives [1, 1, 2].
    if (!all.some((entry) => sameValue(entry, value))) all.push(value);
  }
  return all;
}

function without(list: readonly Value[], removed: readonly Value[]): Value[] {
  // Every equal entry goes, not just the first: [1, 2, 1] without [1] gives [2].
  return list.filter((entry) => !removed.some((value) => sameValue(entry, value)));
}
