import { expect, test } from 'vitest';
import { failureText } from './failureText';

const coded = (code: string, message = 'Missing or insufficient permissions.') =>
  Object.assign(new Error(message), { code });

test.each([
  [coded('functions/not-found'), 'Video no disponible'],
  [new Error('session-changed'), 'Tu sesión ha cambiado.'],
  [coded('functions/invalid-argument', 'Usuario no autenticado'), 'Usuario no autenticado'],
  [coded('permission-denied'), 'No se pudo guardar'],
  [new Error('closed'), 'No se pudo guardar'],
  [new Error('constructor'), 'No se pudo guardar'],
  [undefined, 'No se pudo guardar'],
])('%s reads %j', (error, text) => {
  expect(failureText(error, 'No se pudo guardar', { 'not-found': 'Video no disponible' })).toBe(text);
});
