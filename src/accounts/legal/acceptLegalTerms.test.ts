// @vitest-environment happy-dom
import '@/testing/localBackend';
import { signOut } from 'firebase/auth';
import { expect, test, vi } from 'vitest';
import { LEGAL_VERSION } from '@/records/legal';
import { callFunction } from '@/shell/backend/callFunction';
import { auth, backend, enter, reached, stored } from '@/testing/localBackend';
import { acceptLegalTerms } from './acceptLegalTerms';

// Wraps the real function in a mock: calls still go through by default, while a single test can
// put one answer in its place.
vi.mock('@/shell/backend/callFunction', async (original) => {
  const real = await original<{ callFunction: typeof callFunction }>();
  return { callFunction: vi.fn(real.callFunction) };
});

test('the acceptance is stored for who is signed in and has checked the box', async () => {
  await expect(acceptLegalTerms(true)).rejects.toThrow('legal-acceptance-required');
  await enter('ana');
  await expect(acceptLegalTerms(false)).rejects.toThrow('legal-acceptance-required');
  // Neither refusal may leave a record behind.
  expect(stored('users/ana')).toBeUndefined();
  await acceptLegalTerms(true);
  expect(stored('users/ana')).toEqual({ termsAcceptedVersion: LEGAL_VERSION });
});

// An older version, a string instead of the boolean, and no object at all: each must end in the
// same error.
test.each([{ accepted: true, version: '2020-01-01' }, { accepted: 'true', version: LEGAL_VERSION }, null])(
  'the answer %o is no receipt',
  async (answer) => {
    await enter('ana');
    vi.mocked(callFunction).mockResolvedValueOnce(answer);
    await expect(acceptLegalTerms(true)).rejects.toThrow('legal-receipt-unconfirmed');
  },
);

test('an answer for somebody who has left counts for nobody', async () => {
  await enter('ana');
  backend.project.faults.order('functions/acceptLegalTerms', { delayMs: 100 });
  // The expectation is attached before signing out, so the rejection already has a handler when it
  // arrives. Waiting for `reached` ensures the request is under way, and the delay keeps its
  // answer back until the session has ended.
  const acceptance = expect(acceptLegalTerms(true)).rejects.toThrow('session-changed');
  await reached('functions/acceptLegalTerms');
  await signOut(auth);
  await acceptance;
});
