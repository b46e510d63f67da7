/*
 * Turns whatever stands between a draft and a saved profile into a text the person can read.
 * `problemOf` checks the draft without any network and returns the first problem it meets, in the
 * order name, username, photo, types. `saveFailure` does the same for an error thrown during the
 * save. Both give one shape, whose `part` ties the complaint to a field, or to 'save' when no
 * field is to blame; null means that nothing was found.
 */
import { uiText } from '@/i18n/uiText';
import { errorCode } from '@/platform/errorCode';
import { normalizedUsername } from './username';

export interface ProfileDraft {
  name: string;
  /** As typed. */
  username: string;
  bio: string;
  /** Local or stored addresses; empty without a picture. */
  photo: string;
  banner: string;
  types: readonly string[];
}

/** What keeps a profile from being saved, and which part of the page it belongs to. */
export interface ProfileProblem {
  part: 'name' | 'username' | 'photo' | 'types' | 'save';
  title: string;
  message: string;
}

/**
 * Expects text that has been through `normalizedUsername`, because it counts the characters as
 * given. Lengths 3 and 24 both pass.
 */
export function usernameProblem(username: string): ProfileProblem | null {
  if (!username) return problem('username', 'Usuario requerido', 'Elige un nombre de usuario.');
  if (username.length < 3)
    return problem('username', 'Usuario muy corto', 'El nombre de usuario debe tener al menos 3 caracteres.');
  if (username.length > 24)
    return problem('username', 'Usuario muy largo', 'El nombre de usuario puede tener hasta 24 caracteres.');
  return null;
}

export function problemOf(draft: ProfileDraft): ProfileProblem | null {
  if (!draft.name.trim()) return problem('name', 'Nombre requerido', 'Agrega tu nombre para continuar.');
  const ofUsername = usernameProblem(normalizedUsername(draft.username));
  if (ofUsername) return ofUsername;
  if (!draft.photo) return problem('photo', 'Foto requerida', 'Agrega una foto de perfil para continuar.');
  if (draft.types.length === 0)
    return problem('types', 'Elige qué representa tu perfil', 'Selecciona al menos una opción para continuar.');
  return null;
}

/**
 * Built while the module loads. That works because `problem` is a hoisted function declaration; as
 * a `const` below it couldn't be called yet.
 */
export const SIGNED_OUT = problem('save', 'Sesión no disponible', 'Vuelve a iniciar sesión para continuar.');
export const UNVERIFIED = problem('save', 'Correo no verificado', 'Verifica tu correo antes de crear tu perfil.');

export function usernameTaken(username: string): ProfileProblem {
  const message = uiText('@{{value0}} ya está en uso. Elige otro.', { value0: username });
  return problem('username', 'Usuario no disponible', message);
}

const MESSAGES: Record<string, string> = {
  'storage/unauthorized': 'No tienes permiso para subir la imagen.',
  'storage/retry-limit-exceeded': 'La subida tardó demasiado. Inténtalo nuevamente.',
  'storage/canceled': 'La subida de la imagen fue cancelada.',
  'permission-denied': 'No tienes permiso para guardar el perfil.',
  IMAGE_FETCH_FAILED: 'No pudimos procesar la imagen seleccionada.',
  USER_NOT_AUTHENTICATED: 'Tu sesión ya no está disponible. Vuelve a iniciar sesión.',
  'invalid-media': 'No se pudo procesar la imagen. Elige otra y vuelve a intentarlo.',
  'profile-image-rejected': 'Tu imagen no pasó la revisión. Elige otra y vuelve a intentarlo.',
};

export function saveFailure(error: unknown, username: string): ProfileProblem {
  const message = error instanceof Error ? error.message : '';
  if (message === 'profile-already-complete') {
    return problem('save', 'Tu perfil ya está creado', 'Puedes editarlo desde tu perfil sin volver a crearlo.');
  }
  // Somebody else took it after it had been found free.
  if (message === 'username-taken') return usernameTaken(username);
  // Brings 'functions/permission-denied' down to the key 'permission-denied'. Storage codes keep
  // their prefix, which is part of their keys.
  const code = errorCode(error).replace('functions/', '');
  // An own-property check, so that a code such as 'constructor' doesn't pick up something
  // inherited.
  const known = Object.hasOwn(MESSAGES, code) ? MESSAGES[code] : undefined;
  return problem('save', 'No pudimos guardar tu perfil', known ?? 'Revisa tu conexión e inténtalo nuevamente.');
}

function problem(part: ProfileProblem['part'], title: string, message: string): ProfileProblem {
  return { part, title, message };
}
