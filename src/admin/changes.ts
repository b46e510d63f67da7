import { errorCode } from '@/platform/errorCode';

/** An operation of `adminPanel` that changes something, without its `requestId`. */
export interface Change {
  op: string;
  [field: string]: unknown;
}

/** What a pane needs to send its changes through the review centre. */
export interface Changes {
  /** A change is running, or waits to be confirmed. */
  busy: boolean;
  mutate: (change: Change, confirm?: boolean) => void;
}

const SHORTEST_REASON = 3;

export function isReason(note: string): boolean {
  return note.trim().length >= SHORTEST_REASON;
}

/** Whether the server refused a request with this code. */
export function isRefusal(error: unknown, code: 'permission-denied' | 'invalid-argument' | 'resource-exhausted') {
  return errorCode(error).includes(code);
}
