// @vitest-environment happy-dom

import { signOut } from 'firebase/auth';
import { expect, test } from 'vitest';
import { auth, backend, enter, put, stored } from '@/testing/localBackend';
import * as interests from './interestsService';
import { stepFailureText } from './useInterestsStep';

test('choices are stored tidily, and a later skip keeps them', async () => {
  await enter('ana');
  // 'Music' and 'music ' both become 'music' after trimming and lower-casing, the repeat is
  // dropped, and the empty entry is filtered out, which leaves two categories.
  const saved = await interests.saveUserInterests(['Music', 'music ', '', 'gaming'], ['rap']);
  expect(saved).toEqual({ categories: ['music', 'gaming'], topics: ['rap'] });
  // Compares the whole record, so an extra field would fail too. The time comes from a server
  // timestamp, so it just has to be present.
  expect(stored('users/ana')).toEqual({
    preferences: saved,
    onboardingInterestsCompleted: true,
    onboardingInterestsSkipped: false,
    onboardingStep: 'completed',
    interestsUpdatedAt: expect.anything(),
  });

  // A skip merges its flags without a `preferences` field, so the saved lists stay and the record
  // reads as completed and skipped at once.
  await interests.skipUserInterests();
  expect(await interests.getUserInterestsStatus()).toEqual({ completed: true, skipped: true, ...saved });
  // An empty topic list is accepted: the minimum of three belongs to the screen, not to the
  // service.
  await interests.saveUserInterests(['art'], []);
  expect(stored('users/ana')).toMatchObject({ onboardingInterestsSkipped: false });

  await interests.resetInterestsOnboarding();
  expect(await interests.hasCompletedInterests()).toBe(false);
  // The reset changes flags, step and time but leaves the choices in place.
  expect(stored('users/ana')).toMatchObject({ onboardingStep: 'interests', preferences: { categories: ['art'] } });
});

test('records without usable interests read as not done', async () => {
  const nothing = { completed: false, skipped: false, categories: [], topics: [] };
  await enter('ben');
  expect(await interests.getUserInterestsStatus()).toEqual(nothing);
  // `updateDoc` needs an existing record, and ben has none yet; saving and skipping would create
  // it through a merging `set`.
  await expect(interests.resetInterestsOnboarding()).rejects.toMatchObject({ code: 'not-found' });
  // The text 'true' fails the strict comparison with true, and a bare string where a list belongs
  // reads as no categories.
  put({ 'users/ben': { onboardingInterestsCompleted: 'true', preferences: { categories: 'music' } } });
  expect(await interests.getUserInterestsStatus()).toEqual(nothing);
});

test('without the server a choice fails instead of waiting for it', async () => {
  await enter('cleo');
  // The service writes in a transaction, which needs the server; a plain Firestore write would
  // wait for the connection to return.
  backend.project.faults.order('firestore/write', { status: 'UNAVAILABLE' });
  await expect(interests.skipUserInterests()).rejects.toMatchObject({ code: 'unavailable' });
  expect(stored('users/cleo')).toBeUndefined();
});

test('nobody signed in is told before anything is written', async () => {
  await signOut(auth);
  await expect(interests.skipUserInterests()).rejects.toThrow('USER_NOT_AUTHENTICATED');
  await expect(interests.saveUserInterests(['music'], [])).rejects.toThrow('USER_NOT_AUTHENTICATED');
});

// The two steps differ in the texts for a refused permission and for an unlisted code; the other
// two texts are shared.
test.each([
  ['skip', 'permission-denied', 'No tienes permiso para actualizar tus preferencias.'],
  ['save', 'permission-denied', 'No tienes permiso para guardar tus preferencias.'],
  ['save', 'unavailable', 'No pudimos conectar con el servidor. Revisa tu conexión.'],
  ['skip', 'USER_NOT_AUTHENTICATED', 'Tu sesión ya no está disponible. Vuelve a iniciar sesión.'],
  ['skip', 'internal', 'No pudimos guardar tu elección. Inténtalo nuevamente.'],
  ['save', 'internal', 'No pudimos guardar tus intereses. Inténtalo nuevamente.'],
] as const)('a failed %s with %s reads "%s"', (step, code, text) => {
  expect(stepFailureText(step, new Error(code))).toBe(text);
});
