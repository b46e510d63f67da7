import { Refusal, type Status } from '../../errors.ts';

/** The editor shows these messages to the user, so each is a phrase of the app's text tables. */
export const FAILURES = {
  invalid: ['INVALID_ARGUMENT', 'Los cambios del video no son válidos.'],
  notOwn: ['PERMISSION_DENIED', 'Solo puedes editar videos que hayas subido tú.'],
  unreadable: ['INVALID_ARGUMENT', 'No se pudo leer el video. Elige otro.'],
  silentMusic: ['INVALID_ARGUMENT', 'Elige un video que tenga sonido.'],
  emptyWindow: ['INVALID_ARGUMENT', 'El recorte queda fuera del video.'],
  longShort: ['INVALID_ARGUMENT', 'Recorta tu short a un máximo de 3 minutos para continuar.'],
  tooLarge: ['INVALID_ARGUMENT', 'El video editado pesa demasiado. Recórtalo e inténtalo de nuevo.'],
  tooSlow: ['DEADLINE_EXCEEDED', 'La edición tardó demasiado. Prueba con un video más corto.'],
  busy: ['RESOURCE_EXHAUSTED', 'Hay muchos videos en proceso. Inténtalo en un momento.'],
  noRenderer: ['FAILED_PRECONDITION', 'La edición de video no está disponible en este servidor.'],
  failed: ['INTERNAL', 'No se pudieron aplicar tus cambios.'],
} as const satisfies Record<string, readonly [Status, string]>;

export type Failure = keyof typeof FAILURES;

export function failure(kind: Failure): Refusal {
  const [status, message] = FAILURES[kind];
  return new Refusal(status, message);
}
