import { uiText } from '@/i18n/uiText';
import { errorCode } from '@/platform/errorCode';
import { callFunction } from '@/shell/backend/callFunction';
import { auth } from '@/shell/backend/firebase';

const TIMEOUT = 30_000;

const NOT_YET = 'El servicio de invitaciones todavía no está disponible. Inténtalo más tarde.';

const MESSAGES = [
  ['not-found', NOT_YET],
  ['unimplemented', NOT_YET],
  ['failed-precondition', 'Completa tu perfil para obtener tu invitación.'],
  ['unauthenticated', 'Inicia sesión para obtener tu invitación.'],
] as const;

/** Everything about invitation codes is decided by the server; "status" tells how the person's own invitation stands. */
export async function referralAction(action: 'apply' | 'sync' | 'status', payload: object = {}): Promise<unknown> {
  const uid = auth.currentUser?.uid;
  if (!uid) throw new Error('Inicia sesión para invitar amigos.');
  const answer = await callFunction('referralAction', { action, ...payload }, TIMEOUT);
  if (auth.currentUser?.uid !== uid) throw new Error('Tu sesión ha cambiado.');
  return answer;
}

export function invitationError(error: unknown): string {
  const code = errorCode(error);
  const known = MESSAGES.find(([ending]) => code.endsWith(ending));
  return uiText(known?.[1] ?? 'No se pudo cargar tu invitación. Comprueba tu conexión e inténtalo de nuevo.');
}
