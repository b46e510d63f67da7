import { uiText } from '@/i18n/uiText';
import { errorCode } from '@/platform/errorCode';

const CANCELLED = [
  'ERR_REQUEST_CANCELED',
  'SIGN_IN_CANCELLED',
  '12501',
  'auth/popup-closed-by-user',
  'auth/cancelled-popup-request',
];

const NO_GOOGLE_HERE = {
  es: 'Google no está disponible en esta versión de Android. Inténtalo más tarde o entra con correo.',
  en: 'Google is unavailable in this Android version. Try again later or sign in with email.',
};

const MESSAGES: Record<string, { es: string; en: string }> = {
  'auth/email-already-in-use': {
    es: 'Esta cuenta ya está en uso. Inicia sesión.',
    en: 'This account is already in use. Sign in.',
  },
  'auth/registration-unconfirmed': {
    es: 'No pudimos confirmar el registro. Inténtalo de nuevo.',
    en: 'We could not confirm registration. Try again.',
  },
  'auth/session-changed': {
    es: 'Tu sesión cambió. Vuelve a intentarlo.',
    en: 'Your session changed. Try again.',
  },
  'auth/invalid-credential': {
    es: 'El correo o la contraseña no son correctos.',
    en: 'The email or password is incorrect.',
  },
  'auth/invalid-email': { es: 'Escribe un correo válido.', en: 'Enter a valid email address.' },
  'auth/user-disabled': { es: 'Esta cuenta está deshabilitada.', en: 'This account is disabled.' },
  'auth/too-many-requests': {
    es: 'Demasiados intentos. Espera un momento y vuelve a probar.',
    en: 'Too many attempts. Wait a moment and try again.',
  },
  'auth/network-request-failed': {
    es: 'Revisa tu conexión e inténtalo de nuevo.',
    en: 'Check your connection and try again.',
  },
  'auth/account-exists-with-different-credential': {
    es: 'Ya tienes una cuenta con este correo. Entra con tu método habitual para conservar tu perfil.',
    en: 'You already have an account with this email. Use your usual sign-in method to keep your profile.',
  },
  'auth/popup-blocked': {
    es: 'Permite las ventanas emergentes de Korvex y vuelve a pulsar el botón.',
    en: 'Allow pop-ups for Korvex and press the button again.',
  },
  'auth/unauthorized-domain': {
    es: 'El acceso en esta dirección todavía no está habilitado. Usa la dirección oficial de Korvex.',
    en: 'Sign-in is not enabled on this address yet. Use the official Korvex address.',
  },
  'auth/operation-not-allowed': {
    es: 'Este método de acceso todavía no está disponible. Puedes entrar con correo.',
    en: 'This sign-in method is not available yet. You can use email.',
  },
  AUTH_BUILD_REQUIRED: {
    es: 'Instala la nueva versión de Korvex para usar este acceso.',
    en: 'Install the new Korvex version to use this sign-in method.',
  },
  '10': NO_GOOGLE_HERE,
  DEVELOPER_ERROR: NO_GOOGLE_HERE,
  PLAY_SERVICES_NOT_AVAILABLE: {
    es: 'Actualiza Servicios de Google Play y vuelve a intentarlo.',
    en: 'Update Google Play Services and try again.',
  },
  AUTH_TOKEN_MISSING: {
    es: 'Google no completó el acceso. Vuelve a intentarlo.',
    en: 'Google did not complete sign-in. Try again.',
  },
  APPLE_UNAVAILABLE: {
    es: 'El acceso con Apple no está disponible en este dispositivo.',
    en: 'Sign in with Apple is unavailable on this device.',
  },
  APPLE_IOS_REQUIRED: {
    es: 'Usa Google o correo para entrar en este dispositivo.',
    en: 'Use Google or email to sign in on this device.',
  },
};

/** The one text that a failed sign-in or registration shows, or null when the person called it off. */
export function authErrorMessage(error: unknown, english = false): string | null {
  if (CANCELLED.includes(errorCode(error))) return null;
  return knownMessage(error, english) ?? uiText('No se pudo iniciar sesión. Inténtalo de nuevo.');
}

/** What a failure to send the mail that verifies an address shows. By then there is an account. */
export function mailErrorMessage(error: unknown, english: boolean): string {
  const otherwise = 'Tu cuenta ya está creada, pero no pudimos enviarte el correo. Inténtalo de nuevo.';
  return knownMessage(error, english) ?? uiText(otherwise);
}

function knownMessage(error: unknown, english: boolean): string | undefined {
  const code = errorCode(error);
  const message = Object.hasOwn(MESSAGES, code) ? MESSAGES[code] : undefined;
  return message && uiText(message[english ? 'en' : 'es']);
}
