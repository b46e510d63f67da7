import { expect, onTestFinished, test, vi } from 'vitest';
import { auth, backend } from '@/testing/localBackend';
import { keepTokenVerified } from './verifiedToken';

test('the token says "verified" as soon as the app learns that the account is', async () => {
  const user = await backend.enter(auth, 'uma', { verified: false });
  onTestFinished(keepTokenVerified());
  backend.project.accounts.verifyEmail('uma');
  await user.reload();
  await vi.waitFor(async () => expect((await user.getIdTokenResult()).claims.email_verified).toBe(true), 4000);
});
