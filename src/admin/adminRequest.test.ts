import { signOut } from 'firebase/auth';
import { expect, test } from 'vitest';
import { auth, backend, put } from '@/testing/localBackend';
import { adminAccess } from './adminRequest';

test.each([
  ['olga', { staff: 'owner' }, { allowed: true, role: 'owner' }],
  ['rita', { staff: 'reviewer' }, { allowed: true, role: 'reviewer' }],
  ['uma', { staff: 'reviewer', verified: false }, { allowed: false, role: '' }],
  ['ana', {}, { allowed: false, role: '' }],
] as const)('the account alone decides the access of %s', async (uid, account, access) => {
  put({ [`users/${uid}`]: { role: 'admin', isModerator: true } });
  await backend.enter(auth, uid, account);
  expect(await adminAccess()).toEqual(access);
});

test('nothing is asked while nobody is signed in', async () => {
  await backend.enter(auth, 'olga');
  await signOut(auth);
  await expect(adminAccess()).rejects.toThrow('unauthenticated');
});
