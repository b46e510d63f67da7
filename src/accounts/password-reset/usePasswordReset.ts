import { sendPasswordResetEmail } from 'firebase/auth';
import { useState } from 'react';
import { failureText } from '@/i18n/failureText';
import { useKeyedText } from '@/i18n/useKeyedText';
import { errorCode, logFailure } from '@/platform/errorCode';
import { auth } from '@/shell/backend/firebase';
import { useWorking } from '@/shell/controls/useWorking';
import { showAlert } from '@/shell/dialogs/showAlert';
import { useStore } from '@/state/Store';
import { isEmailAddress } from '../parts/emailField';
import { typedEmail } from '../parts/typedEmail';

const NO_ADDRESS = 'Ingresa un correo electrónico válido.';

const MESSAGES = {
  'invalid-email': NO_ADDRESS,
  'network-request-failed': 'No pudimos conectar con el servidor. Revisa tu conexión.',
  'too-many-requests': 'Demasiados intentos. Espera unos minutos antes de solicitar otro correo.',
};

/** Has a mail sent to the address. What is shown afterwards doesn't tell whether it has an account. */
export function usePasswordReset() {
  const t = useKeyedText();
  const email = useStore(typedEmail);
  const [sent, setSent] = useState(false);
  const address = email.trim().toLowerCase();

  const refuse = (message: string) => showAlert(t('error', 'Error'), message);

  const { working: busy, run: request } = useWorking(async () => {
    if (!address) return refuse('Ingresa tu correo electrónico.');
    if (!isEmailAddress(address)) return refuse(NO_ADDRESS);
    console.info('PASSWORD RESET START');
    try {
      await sendPasswordResetEmail(auth, address);
      console.info('PASSWORD RESET REQUEST COMPLETED');
      setSent(true);
    } catch (error) {
      logFailure('PASSWORD RESET', error);
      if (errorCode(error) === 'auth/user-not-found') setSent(true);
      else refuse(failureText(error, 'No pudimos procesar tu solicitud. Inténtalo nuevamente.', MESSAGES));
    }
  });

  return {
    email,
    setEmail: (typed: string) => typedEmail.set(typed),
    address,
    busy,
    sent,
    request,
    again: () => setSent(false),
  };
}

export type PasswordReset = ReturnType<typeof usePasswordReset>;
