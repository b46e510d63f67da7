import { errorCode } from '@/platform/errorCode';
import { authErrorMessage } from '../sign-in/authErrorMessage';
import type { SignInMethod } from '../sign-in/ProviderButtons';

export interface RegistrationForm {
  email: string;
  password: string;
  confirmation: string;
  /** An invitation code, if the person has one. */
  code: string;
}

/** Something to tell the person: beside the field that it is about, else above the button. */
export interface Notice {
  text: string;
  field?: keyof RegistrationForm;
}

const SHORTEST_PASSWORD = 6;
const TOO_SHORT: Notice = { text: 'La contraseña debe tener al menos 6 caracteres.', field: 'password' };

/** What has to change before the form can be sent, or null. Whether the address is one, the backend decides. */
export function complaintAbout(form: RegistrationForm, consent: boolean, method: SignInMethod): Notice | null {
  if (!consent) return { text: 'Lee y acepta los términos para continuar.' };
  if (method === 'email') {
    const { email, password, confirmation } = form;
    const missing = !email.trim() ? 'email' : !password ? 'password' : !confirmation ? 'confirmation' : null;
    if (missing) return { text: 'Completa todos los campos.', field: missing };
    if (password.length < SHORTEST_PASSWORD) return TOO_SHORT;
    if (password !== confirmation) return { text: 'Las contraseñas no coinciden.', field: 'confirmation' };
  }
  if (form.code && !/^[\dA-F]{16}$/i.test(form.code)) {
    return { text: 'Revisa el código de invitación: debe tener 16 caracteres.', field: 'code' };
  }
  return null;
}

/** How a failed registration or check is told, or null when the person called it off. */
export function noticeOf(error: unknown, method: SignInMethod, english: boolean): Notice | null {
  const code = errorCode(error);
  if (code === 'auth/weak-password') return TOO_SHORT;
  const text = authErrorMessage(error, english);
  if (!text) return null;
  const isAboutAddress = code === 'auth/email-already-in-use' || code === 'auth/invalid-email';
  return isAboutAddress && method === 'email' ? { text, field: 'email' } : { text };
}
