// @vitest-environment happy-dom
import '@/testing/localBackend';
import { getApps } from 'firebase/app';
import { GoogleAuthProvider, signInWithCredential, signOut } from 'firebase/auth';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { requestGoogleIdToken } from '@/platform/outside/googleSignIn';
import { auth, backend, enter } from '@/testing/localBackend';
import { googleTokenOf } from '../../../backend/auth/google';
import { authenticateSocial, signInSocial } from './signInSocial';

vi.mock('@/platform/outside/googleSignIn', () => ({ requestGoogleIdToken: vi.fn() }));

/** What the account chooser answers next; null when the person closes it. */
function choose(email: string | null): void {
  vi.mocked(requestGoogleIdToken).mockResolvedValueOnce(email && tokenOf(email));
}

function tokenOf(email: string): string {
  return googleTokenOf(backend.project.accounts, { email, name: 'Ana' });
}

beforeEach(() => signOut(auth));

afterEach(() => {
  // The app in which a registration signs in first is gone, whatever came of it.
  expect(getApps()).toHaveLength(1);
});

test('a registration opens a new account and no known one', async () => {
  choose('ana@gmail.example');
  const result = await signInSocial('google', 'register');
  expect(auth.currentUser).toBe(result?.user);
  expect(auth.currentUser).toMatchObject({ email: 'ana@gmail.example', emailVerified: true });

  await enter('bo');
  choose('ana@gmail.example');
  await expect(signInSocial('google', 'register')).rejects.toMatchObject({ code: 'auth/email-already-in-use' });
  expect(auth.currentUser?.uid).toBe('bo');
});

test('a registration gives way to somebody who signed in meanwhile', async () => {
  const registration = authenticateSocial('register', async (handle) => {
    await enter('bo');
    return signInWithCredential(handle, GoogleAuthProvider.credential(tokenOf('eva@gmail.example')));
  });
  await expect(registration).rejects.toMatchObject({ code: 'auth/session-changed' });
  expect(auth.currentUser?.uid).toBe('bo');
});

test('a sign-in opens any account, and makes one the first time', async () => {
  choose('cleo@gmail.example');
  expect((await signInSocial('google'))?.user.email).toBe('cleo@gmail.example');
});

test('leaving the chooser changes nothing', async () => {
  choose(null);
  expect(await signInSocial('google', 'register')).toBeNull();
  expect(auth.currentUser).toBeNull();
});

test('there is no other provider than Google', async () => {
  vi.mocked(requestGoogleIdToken).mockClear();
  await expect(signInSocial('apple')).rejects.toThrow('APPLE_IOS_REQUIRED');
  expect(requestGoogleIdToken).not.toHaveBeenCalled();
});
