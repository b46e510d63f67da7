import { expect, onTestFinished, test } from 'vitest';
import { auth, backend } from '@/testing/localBackend';
import { eventually } from '../../backend/testing/eventually';
import { keepTokenVerified } from './verifiedToken';

test('the token says "verified" as soon as the app learns that the account is', async () => {
  const user = await backend.enter(auth, 'uma', { verified: false });
  onTestFinished(keepTokenVerified());
  backend.project.accounts.verifyEmail('uma');
  await user.reload();
  await eventually(async () => expect((await user.getIdTokenResult()).claims.email_verified).toBe(true));
});
