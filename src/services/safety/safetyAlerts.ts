import { uiText } from '@/i18n/uiText';
import { showAlert } from '@/platform/window/alert';
import { auth } from '@/shell/backend/firebase';

/** Runs an action that needs an account, or says so. Gives what the action gave, so that a button can wait for it. */
export function asMember(action: () => unknown): unknown {
  return auth.currentUser ? action() : askToSignIn();
}

export function showSafetyFailure(error: unknown): void {
  if (error instanceof Error && error.message === 'report-login-required') askToSignIn();
  else showAlert(uiText('No se pudo completar'), uiText('Comprueba tu conexión e inténtalo de nuevo.'));
}

export function askToSignIn(): void {
  showAlert(uiText('Inicia sesión'), uiText('Inicia sesión para continuar.'));
}
