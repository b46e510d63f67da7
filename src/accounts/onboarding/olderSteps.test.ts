// @vitest-environment happy-dom

import { signOut } from 'firebase/auth';
import { expect, test } from 'vitest';
import { auth, enter, put, stored } from '@/testing/localBackend';
import { saveDisplayName, saveUsername } from './olderSteps';

test('a name goes into the record that is there, a username to the server in lower case', async () => {
  await enter('ana');
  // The save is an update, which needs an existing record: it fails until `put` has made one.
  await expect(saveDisplayName('Ana')).rejects.toMatchObject({ code: 'not-found' });
  put({ 'users/ana': { username: 'old' } });
  expect(await saveDisplayName('Ana')).toBe(true);
  expect(await saveUsername('Ana.Lopez_7')).toBe(true);
  expect(stored('users/ana')).toMatchObject({ display_name: 'Ana', username: 'ana.lopez_7' });
  // saveUsername itself changes only the case; the refusal of the sign comes from the backend and
  // reaches the caller.
  await expect(saveUsername('@ana')).rejects.toMatchObject({ code: 'functions/invalid-argument' });

  await signOut(auth);
  // Without a user both resolve to false instead of rejecting.
  expect([await saveDisplayName('Eva'), await saveUsername('eva')]).toEqual([false, false]);
});
