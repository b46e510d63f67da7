import type { ReactNode } from 'react';

/** The system shows alerts by itself. */
export function AlertHost(): ReactNode {
  return null;
}
