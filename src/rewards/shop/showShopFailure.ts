import { errorCode, logFailure } from '@/platform/errorCode';
import { showAlert } from '@/shell/dialogs/showAlert';

export interface FailureMessages {
  signedOut?: string;
  tooExpensive?: string;
  other: string;
}

export const PURCHASE_FAILED = 'No se pudo completar la compra. Inténtalo de nuevo.';

export function showShopFailure(
  tag: string,
  error: unknown,
  { signedOut, tooExpensive, other }: FailureMessages,
): void {
  const code = errorCode(error);
  if (tooExpensive && code === 'NOT_ENOUGH_COINS') showAlert('Monedas insuficientes', tooExpensive);
  else if (signedOut && code === 'unauthenticated') showAlert('Inicia sesión', signedOut);
  else {
    logFailure(tag, error);
    showAlert('Error', other);
  }
}
