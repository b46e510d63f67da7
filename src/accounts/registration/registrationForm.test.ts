import { expect, test } from 'vitest';
import { complaintAbout, noticeOf, type RegistrationForm } from './registrationForm';

const FORM: RegistrationForm = { email: 'ana@example.com', password: '123456', confirmation: '123456', code: '' };
const CODE = 'Revisa el código de invitación: debe tener 16 caracteres.';

test.each<[Partial<RegistrationForm>, string | undefined, string | undefined]>([
  [{}, undefined, undefined],
  [{ code: '0123456789ABCDEF' }, undefined, undefined],
  [{ email: '  ' }, 'Completa todos los campos.', 'email'],
  [{ password: '' }, 'Completa todos los campos.', 'password'],
  [{ confirmation: '' }, 'Completa todos los campos.', 'confirmation'],
  [{ password: '12345', confirmation: '1' }, 'La contraseña debe tener al menos 6 caracteres.', 'password'],
  [{ confirmation: '123456 ' }, 'Las contraseñas no coinciden.', 'confirmation'],
  [{ code: '0123456789ABCDE' }, CODE, 'code'],
])('a form with %o is answered by "%s" at %s', (changes, text, field) => {
  const complaint = complaintAbout({ ...FORM, ...changes }, true, 'email');
  expect([complaint?.text, complaint?.field]).toEqual([text, field]);
});

test('consent comes before everything else, and Google needs none of the fields', () => {
  const empty = { email: '', password: '', confirmation: '', code: '' };
  expect(complaintAbout(empty, false, 'google')?.text).toBe('Lee y acepta los términos para continuar.');
  expect(complaintAbout(empty, true, 'google')).toBeNull();
  expect(complaintAbout({ ...empty, code: 'AB' }, true, 'google')?.text).toBe(CODE);
});

test.each([
  ['auth/weak-password', 'email', { text: 'La contraseña debe tener al menos 6 caracteres.', field: 'password' }],
  ['auth/email-already-in-use', 'email', { text: 'Esta cuenta ya está en uso. Inicia sesión.', field: 'email' }],
  ['auth/email-already-in-use', 'google', { text: 'Esta cuenta ya está en uso. Inicia sesión.' }],
  ['auth/invalid-email', 'email', { text: 'Escribe un correo válido.', field: 'email' }],
  ['functions/internal', 'email', { text: 'No se pudo iniciar sesión. Inténtalo de nuevo.' }],
  ['SIGN_IN_CANCELLED', 'google', null],
] as const)('the failure %s of a registration by %s is told as %o', (code, method, notice) => {
  expect(noticeOf({ code }, method, false)).toEqual(notice);
});
