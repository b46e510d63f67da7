import { vi } from 'vitest';
import { PATIENCE_MS } from './patience.ts';

/** Waits until the check passes. */
export function eventually<T>(check: () => T | Promise<T>): Promise<T> {
  return vi.waitFor(check, PATIENCE_MS);
}
