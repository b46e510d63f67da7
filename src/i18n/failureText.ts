import { errorCode } from '@/platform/errorCode';
import { recognise } from './recognise';
import { uiText } from './uiText';

/** Phrases by the code of a failure, without the service's prefix: "not-found" also matches "functions/not-found". */
export type FailureTexts = Readonly<Record<string, string>>;

const CHECK_CONNECTION = 'Comprueba tu conexión e inténtalo de nuevo.';

const COMMON: FailureTexts = {
  unauthenticated: 'Inicia sesión para continuar.',
  'report-login-required': 'Inicia sesión para continuar.',
  'session-changed': 'Tu sesión ha cambiado.',
  'invalid-media': 'Este archivo no es compatible o es demasiado grande.',
  'media-upload-failed': 'No se pudo subir el archivo. Comprueba tu conexión e inténtalo de nuevo.',
};

/**
 * What the user reads of a failure, translated: the text for its code, else its message where that is one of the
 * app's phrases, else the fallback. Codes and the messages of libraries are never shown.
 */
export function failureText(error: unknown, fallback = CHECK_CONNECTION, texts: FailureTexts = {}): string {
  const code = errorCode(error).replace(/^\w+\//, '');
  const table = [texts, COMMON].find((candidate) => Object.hasOwn(candidate, code));
  if (table) return uiText(table[code]);
  const message = error instanceof Error ? error.message : '';
  // A code is one word, and some phrases are such words too.
  return uiText(!/^[\w/-]*$/.test(message) && recognise(message, 'es') ? message : fallback);
}
