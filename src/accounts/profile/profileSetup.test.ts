// @vitest-environment happy-dom

import { signInWithEmailAndPassword, signOut } from 'firebase/auth';
import { beforeEach, describe, expect, onTestFinished, test } from 'vitest';
import { avatarByName } from '@/platform/buildSettings';
import { tidyProfileName } from '@/records/names';
import { auth, backend, enter, put, stored } from '@/testing/localBackend';
import { loadProfileName, observeProfileName, persistAppleName } from './profileName';
import { checkProfileSetupAllowed, observeEditableProfile, saveInitialProfile, saveProfileEdits } from './profileSetup';

const { accounts, calls } = backend.project;

beforeEach(() => calls.clear());

describe('the profile', () => {
  const profile = { username: 'ana', display_name: 'Ana', displayName: 'Ana', biografia: '', profileTypes: ['music'] };

  test('is created from its own fields alone, once', async () => {
    await enter('ana');
    await checkProfileSetupAllowed('ana');
    await saveInitialProfile('ana', { ...profile, uid: 'x', email: 'x', photo_url: 'x', isProfileComplete: true });
    expect(calls.named('profileSetup')[0]?.data).toEqual({ action: 'initialize', profile });
    await expect(checkProfileSetupAllowed('ana')).rejects.toThrow('profile-already-complete');
    await expect(saveInitialProfile('ana', profile)).rejects.toThrow(/^profile-already-complete$/);

    const answer = await saveProfileEdits('ana', { username: 'anna', country: 'MX', profileCompleted: true });
    expect(answer).toEqual({ usernameChangeCount: 1 });
    expect(calls.named('profileSetup').at(-1)?.data).toEqual({
      action: 'edit',
      profile: { username: 'anna', country: 'MX' },
    });
  });

  test('loses the accents that an older name has too many of, instead of being refused', async () => {
    await enter('fay');
    await saveProfileEdits('fay', { display_name: `Fay${'\u0301'.repeat(40)}`, biografia: 'Hola' });
    expect(stored('users/fay')).toMatchObject({ display_name: `Fay${'\u0301'.repeat(30)}`, biografia: 'Hola' });
  });

  test('belongs to the verified person who is signed in', async () => {
    await enter('ben');
    await expect(saveInitialProfile('ana', profile)).rejects.toThrow('session-changed');
    await accounts.create({ uid: 'uma', email: 'uma@example.com', password: 'correct horse', verified: false });
    await signInWithEmailAndPassword(auth, 'uma@example.com', 'correct horse');
    await expect(saveProfileEdits('uma', profile)).rejects.toThrow('session-changed');
    expect(calls.named('profileSetup')).toEqual([]);
  });

  test('is followed while it is edited', async () => {
    await enter('cleo');
    const seen: unknown[] = [];
    const stop = observeEditableProfile(
      'cleo',
      (record) => seen.push(record.bio),
      (error) => seen.push(error.message),
    );
    await expect.poll(() => seen).toEqual(['profile-not-found']);
    put({ 'users/cleo': { bio: 'Hola' } });
    await expect.poll(() => seen).toEqual(['profile-not-found', 'Hola']);
    stop();
  });

  test('is delivered with the birth date and gender of the private record', async () => {
    await enter('eva');
    put({ 'users/eva': { bio: 'Hola' } });
    const personal = { birthDate: '2000-01-31', gender: 'Mujer' };
    await saveProfileEdits('eva', personal);
    expect(stored('users/eva/private/profile')).toEqual(personal);
    const first = await new Promise((resolve, reject) =>
      onTestFinished(observeEditableProfile('eva', resolve, reject)),
    );
    expect(first).toMatchObject({ id: 'eva', bio: 'Hola', ...personal });
  });
});

describe('the name', () => {
  test.each([
    ['  Ana López ', 'Ana López'],
    [7, ''],
    ['x'.repeat(60), 'x'.repeat(50)],
    [`${'x'.repeat(49)}🎧`, 'x'.repeat(49)],
    ['\u200b\u3164\u2800', ''],
    ['An\u202ea\n', 'Ana'],
  ])('%j is tidied to "%s"', (value, name) => {
    expect(tidyProfileName(value)).toBe(name);
  });

  test('may hold half a character, and still be drawn', () => {
    expect(avatarByName('Ana\ud83c')).toContain('name=Ana&');
  });

  test('that a provider told once is remembered until the profile has one', async () => {
    await enter('dan');
    const user = auth.currentUser;
    if (!user) throw new Error('Nobody is signed in.');
    const names: string[] = [];
    const stop = observeProfileName('dan', (name) => names.push(name));
    await persistAppleName(user, ' Dan ');
    expect(names).toContain('Dan');
    expect(stored('users/dan')).toEqual({ display_name: 'Dan', displayName: 'Dan' });

    await persistAppleName(user, 'Daniel');
    expect(stored('users/dan')).toMatchObject({ display_name: 'Dan' });
    expect(await loadProfileName('dan')).toBe('Dan');
    stop();
    await signOut(auth);
    expect(await loadProfileName('dan')).toBe('');
  });
});
