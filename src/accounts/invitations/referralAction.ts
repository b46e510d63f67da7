/*
 * Sends invitation actions to one server function and turns failures into a sentence that a screen
 * can show. The action name travels in the same object as its payload, and a failed call rejects,
 * so the caller decides whether to translate the error or drop it.
 */
import { uiText } from '@/i18n/uiText';
import { errorCode } from '@/platform/errorCode';
import type { Fields } from '@/records/fields';
import { serverFunction } from '@/services/data/serverFunction';

const callReferralAction = serverFunction('referralAction', {
  timeoutMs: 30_000,
  signedOut: 'Inicia sesión para invitar amigos.',
  userChanged: 'Tu sesión ha cambiado.',
});

const NOT_YET = 'El servicio de invitaciones todavía no está disponible. Inténtalo más tarde.';

const MESSAGES = [
  ['not-found', NOT_YET],
  ['unimplemented', NOT_YET],
  ['failed-precondition', 'Completa tu perfil para obtener tu invitación.'],
  ['unauthenticated', 'Inicia sesión para obtener tu invitación.'],
] as const;

/** Everything about invitation codes is decided by the server; "status" tells how the person's own invitation stands. */
export function referralAction(action: 'apply' | 'sync' | 'status', payload: object = {}): Promise<Fields> {
  return callReferralAction({ action, ...payload });
}

export function invitationError(error: unknown): string {
  const code = errorCode(error);
  // Only the end is compared, so a prefixed code matches too: 'functions/not-found' ends with
  // 'not-found' and gives NOT_YET.
  const known = MESSAGES.find(([ending]) => code.endsWith(ending));
  return uiText(known?.[1] ?? 'No se pudo cargar tu invitación. Comprueba tu conexión e inténtalo de nuevo.');
}
