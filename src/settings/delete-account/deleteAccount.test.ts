import '@/testing/localBackend';
import { expect, test } from 'vitest';
import { auth, backend, enter } from '@/testing/localBackend';
import { deleteAccount } from './deleteAccount';

const { accounts, faults } = backend.project;

test.each([
  ['ana', 'whose answer is lost has succeeded', { status: 'UNAVAILABLE', after: true }, 'deleted', false],
  ['ben', 'that did not arrive fails', { status: 'UNAVAILABLE' }, 'auth/network-request-failed', true],
  ['cleo', 'that is refused fails', { status: 'FAILED_PRECONDITION' }, 'auth/requires-recent-login', true],
])('for %s, a deletion %s', async (uid, _, fault, outcome, remains) => {
  await enter(uid);
  if (!auth.currentUser) throw new Error('Nobody is signed in.');
  faults.order('auth/delete', fault);
  const deletion = deleteAccount(auth.currentUser);
  expect(await deletion.then(() => 'deleted').catch(({ code }) => code)).toBe(outcome);
  expect(accounts.get(uid) !== undefined).toBe(remains);
});
