/*
 * Checks the username helpers, the draft check and the error texts directly, and runs
 * `saveProfile` against the local backend. Each saving test signs in a person of its own, prepares
 * records with `put` or orders a fault, and then looks at the returned problem or the stored
 * record. A null result means the profile was created. Of the device, only the access to picked
 * files is replaced.
 */
import { signInWithEmailAndPassword, signOut } from 'firebase/auth';
import { describe, expect, test, vi } from 'vitest';
import type { LocalMedia } from '@/platform/media/localMedia';
import { auth, backend, enter, put, reached, stored } from '@/testing/localBackend';
import { PNG } from '../../../backend/testing/mediaBytes';
import { type ProfileDraft, problemOf, saveFailure } from './profileProblem';
import { saveProfile } from './saveProfile';
import { normalizedUsername, usernameFromName, usernameSuggestions } from './username';

const PICTURE = 'file:///picked.png';
const { accounts, faults } = backend.project;

// Vitest hoists this call above the imports, so the factory may use `PICTURE` and `PNG` only
// inside functions that run later. Other addresses throw, which is what the test with the missing
// file relies on.
vi.mock('@/platform/media/localMedia', () => ({
  openLocalMedia: async (address: string): Promise<LocalMedia> => {
    if (address !== PICTURE) throw new Error('There is no such file.');
    // With an empty type the upload has to go by the address, where '/picked.png' gives
    // 'image/png'.
    return {
      size: PNG.length,
      type: '',
      bytes: async () => PNG,
      // Really sends the bytes, and resolves to the HTTP status rather than to the response.
      send: async (to, { contentType }) =>
        (await fetch(to, { method: 'PUT', body: PNG, headers: { 'Content-Type': contentType } })).status,
    };
  },
}));

/**
 * Passes `problemOf` unless a test changes it. The spaces around name and bio let the first saving
 * test see that both are trimmed.
 */
function draft(changes: Partial<ProfileDraft> = {}): ProfileDraft {
  return { name: ' Ana ', username: 'ana', bio: ' Hola ', photo: PICTURE, banner: '', types: ['music'], ...changes };
}

test('a username is taken from the name or from what was typed', () => {
  // Decomposing turns 'é' into 'e' plus an accent, and only the accent is dropped.
  expect(usernameFromName('José Ángel Núñez')).toBe('joseangelnunez');
  expect(usernameSuggestions('José')).toEqual(['jose', 'joseofficial', 'jose_tv', 'joselive']);
  // Nothing is left of this name, so there is no base to hang '_tv' and the others on.
  expect(usernameSuggestions('名前')).toEqual([]);
  // Typed text isn't decomposed, so 'ó' disappears whole: 'López' gives 'lpez', where a name would
  // give 'lopez'.
  expect(normalizedUsername(' @Ana.López_7! ')).toBe('ana.lpez_7');
});

// Rows with two gaps pin down the order: the name is reported before the username, the photo
// before the types.
test.each([
  [{ name: '  ', username: '' }, 'Nombre requerido'],
  [{ username: '@ñ' }, 'Usuario requerido'],
  [{ username: 'a b' }, 'Usuario muy corto'],
  [{ username: 'a'.repeat(25) }, 'Usuario muy largo'],
  [{ photo: '', types: [] }, 'Foto requerida'],
  [{ types: [] }, 'Elige qué representa tu perfil'],
  [{}, undefined],
])('a draft with %j: %s', (changes, title) => {
  expect(problemOf(draft(changes))?.title).toBe(title);
});

describe('saving', () => {
  test('uploads the pictures, waits for their review and creates the profile', async () => {
    await enter('ana');
    expect(await saveProfile(draft({ banner: PICTURE }))).toBeNull();
    const user = stored('users/ana');
    expect(user).toMatchObject({
      username: 'ana',
      display_name: 'Ana',
      displayName: 'Ana',
      biografia: 'Hola',
      profileTypes: ['music'],
      isProfileComplete: true,
      photo_url: expect.stringMatching(`^${backend.origin}`),
      banner_url: expect.stringMatching(`^${backend.origin}`),
    });
    // The draft itself is still fine; this title comes from the 'profile-already-complete' branch
    // of `saveFailure`.
    expect(await saveProfile(draft())).toMatchObject({ title: 'Tu perfil ya está creado' });
  });

  test('takes a stored photo as it is, and a username that only the person holds', async () => {
    await enter('ben');
    const photo = `${backend.origin}/photo.jpg`;
    // Ben's own record already holds the name, and that must not count as taken.
    put({ 'users/ben': { username: 'ben' } });
    expect(await saveProfile(draft({ username: 'ben', photo }))).toBeNull();
    // The save isn't given the photo's address, so without an upload nothing sets this field.
    expect(stored('users/ben')).not.toHaveProperty('photo_url');
  });

  test('is refused for a username that somebody else holds, also when it was taken a moment ago', async () => {
    await enter('cleo');
    put({ 'users/dan': { username: 'dan' } });
    const taken = (username: string) => ({
      part: 'username',
      title: 'Usuario no disponible',
      message: `@${username} ya está en uso. Elige otro.`,
    });
    expect(await saveProfile(draft({ username: 'Dan' }))).toEqual(taken('dan'));

    // Holds the call open, so that somebody else can take 'eli' after `isUsernameFree` has already
    // said yes.
    faults.order('functions/profileSetup', { delayMs: 300 });
    const saving = saveProfile(draft({ username: 'eli', photo: `${backend.origin}/photo.jpg` }));
    // Without this wait the record could be put before the early check, and the test would cover
    // the same path as the one above.
    await reached('functions/profileSetup');
    put({ 'users/eli': { username: 'eli' } });
    expect(await saving).toEqual(taken('eli'));
  });

  test('has succeeded when only the answer is lost', async () => {
    await enter('fay');
    // With `after` the call does its work and fails afterwards, so the completed profile can be
    // found despite the error.
    faults.order('functions/profileSetup', { status: 'UNAVAILABLE', after: true });
    expect(await saveProfile(draft({ username: 'fay', photo: `${backend.origin}/photo.jpg` }))).toBeNull();
  });

  test('tells what went wrong', async () => {
    await enter('eva');
    const gone = await saveProfile(draft({ username: 'eva', photo: 'file:///gone.jpg' }));
    expect(gone?.message).toBe('No pudimos procesar la imagen seleccionada.');
    // Here the call fails without having saved anything, and its code has no text of its own, so
    // the general one appears.
    faults.order('functions/profileSetup', { status: 'UNAVAILABLE' });
    const failed = await saveProfile(draft({ username: 'eva', photo: `${backend.origin}/photo.jpg` }));
    expect(failed).toMatchObject({ part: 'save', message: 'Revisa tu conexión e inténtalo nuevamente.' });
  });

  test('needs a verified person', async () => {
    await accounts.create({ uid: 'uma', email: 'uma@example.com', password: 'correct horse', verified: false });
    await signInWithEmailAndPassword(auth, 'uma@example.com', 'correct horse');
    expect(await saveProfile(draft())).toMatchObject({ title: 'Correo no verificado' });
    // With nobody signed in there is no account to reload, and the missing user decides.
    await signOut(auth);
    expect(await saveProfile(draft())).toMatchObject({ title: 'Sesión no disponible' });
  });
});

// The last row has no entry in `MESSAGES` and falls back to the general text; the second one needs
// its prefix removed first.
test.each([
  ['storage/unauthorized', 'No tienes permiso para subir la imagen.'],
  ['functions/permission-denied', 'No tienes permiso para guardar el perfil.'],
  ['profile-image-rejected', 'Tu imagen no pasó la revisión. Elige otra y vuelve a intentarlo.'],
  ['profile-image-timeout', 'Revisa tu conexión e inténtalo nuevamente.'],
])('the failure %s reads "%s"', (code, message) => {
  expect(saveFailure(Object.assign(new Error(code), { code }), 'ana').message).toBe(message);
});
