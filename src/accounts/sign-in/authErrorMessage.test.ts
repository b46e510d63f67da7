import { expect, test } from 'vitest';
import { authErrorMessage, mailErrorMessage } from './authErrorMessage';

const UNKNOWN = 'No se pudo iniciar sesión. Inténtalo de nuevo.';
const NOT_MAILED = 'Tu cuenta ya está creada, pero no pudimos enviarte el correo. Inténtalo de nuevo.';
const NO_GOOGLE = 'Google no está disponible en esta versión de Android. Inténtalo más tarde o entra con correo.';

test.each([
  [{ code: 'auth/invalid-credential' }, 'El correo o la contraseña no son correctos.'],
  [new Error('AUTH_TOKEN_MISSING'), 'Google no completó el acceso. Vuelve a intentarlo.'],
  [{ code: 10 }, NO_GOOGLE],
  [{ code: 'DEVELOPER_ERROR' }, NO_GOOGLE],
  [{ code: 'auth/user-not-found' }, UNKNOWN],
  [{ code: 'toString' }, UNKNOWN],
  [undefined, UNKNOWN],
  [{ code: 12501 }, null],
  [{ code: 'auth/popup-closed-by-user' }, null],
])('the failure %o reads "%s"', (error, text) => {
  expect(authErrorMessage(error)).toBe(text);
});

test.each([
  ['auth/too-many-requests', 'Demasiados intentos. Espera un momento y vuelve a probar.'],
  ['auth/internal-error', NOT_MAILED],
  ['functions/unavailable', NOT_MAILED],
])('the failure %s to send a mail reads "%s"', (code, text) => expect(mailErrorMessage({ code }, false)).toBe(text));
