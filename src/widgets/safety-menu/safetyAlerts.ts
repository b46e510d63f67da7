import { errorCode } from '@/platform/errorCode';
import { auth } from '@/shell/backend/firebase';
import { showAlert } from '@/shell/dialogs/showAlert';

/** Runs an action if a user is signed in, else asks them to sign in. Returns the action's result. */
export function asMember(action: () => unknown): unknown {
  return auth.currentUser ? action() : askToSignIn();
}

export function showSafetyFailure(error: unknown): void {
  const code = errorCode(error);
  if (code === 'report-login-required') askToSignIn();
  // Without a reason: it may be that somebody has blocked the user.
  else if (code.endsWith('permission-denied')) showAlert('No se pudo completar');
  else showConnectionFailure();
}

export function showConnectionFailure(): void {
  showAlert('No se pudo completar', 'Comprueba tu conexión e inténtalo de nuevo.');
}

export function askToSignIn(): void {
  showAlert('Inicia sesión', 'Inicia sesión para continuar.');
}
