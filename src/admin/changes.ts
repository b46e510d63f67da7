import { errorCode } from '@/platform/errorCode';
import type { ValueLoad } from '@/state/load';

/** An operation of `adminPanel` that changes something. It gets a `requestId` unless it brings its own. */
export interface Change {
  op: string;
  [field: string]: unknown;
}

/** What a pane needs to send its changes through the review centre. */
export interface Changes {
  /** A change is running, or waits to be confirmed. */
  busy: boolean;
  mutate: (change: Change, confirm?: boolean, listeners?: ChangeListeners) => void;
}

export interface ChangeListeners {
  onFailed?: () => void;
  /** The server refused an approval: the author has edited the content since its preview. */
  onOutdated?: () => void;
}

const SHORTEST_REASON = 3;

export function isReason(note: string): boolean {
  return note.trim().length >= SHORTEST_REASON;
}

/** Whether a decision was refused because of another one that the user hasn't seen. */
export function isOverruling(error: unknown): boolean {
  return hasMessage(error, 'already-decided');
}

/** Whether an approval was refused because the author has edited the content since its preview. */
export function isOutdated(error: unknown): boolean {
  return hasMessage(error, 'content-changed');
}

/** What the reviewer reads when a change fails. */
export function changeFailure(error: unknown): string {
  if (isOutdated(error)) return 'El autor editó el contenido. Revisa la versión actual.';
  if (isOverruling(error)) return 'Ya hay una decisión más reciente. Revísala antes de seguir.';
  if (hasMessage(error, 'own-content')) return 'Otra persona del equipo debe decidir sobre tu contenido.';
  return isRefusal(error, 'invalid-argument') ? 'Escribe un motivo válido para continuar.' : 'No se pudo completar';
}

function hasMessage(error: unknown, message: string): boolean {
  return error instanceof Error && error.message.includes(message);
}

/** Whether a load failed because what it reads has been deleted. */
export function isGone(load: ValueLoad<unknown>): boolean {
  return load.state === 'error' && isRefusal(load.error, 'not-found');
}

type RefusalCode = 'permission-denied' | 'invalid-argument' | 'resource-exhausted' | 'not-found';

/** Whether the server refused a request with this code. */
export function isRefusal(error: unknown, code: RefusalCode): boolean {
  return errorCode(error).includes(code);
}
