// @vitest-environment happy-dom
import '@/testing/localBackend';
import { beforeEach, expect, test } from 'vitest';
import { LEGAL_VERSION } from '@/records/legal';
import { auth, backend, enter, stored } from '@/testing/localBackend';
import { beginAccount, createAccount, finishVerification } from './newAccount';

const { faults, outbox } = backend.project;
const subjects = () => outbox.all().map(({ subject }) => subject);

beforeEach(() => outbox.clear());

test('a new account replaces who was signed in, accepts the terms and waits for its verification', async () => {
  await enter('bo');
  const user = await createAccount(' Ana@Example.com ', 'secreto');
  expect(auth.currentUser).toMatchObject({ uid: user.uid, email: 'ana@example.com', emailVerified: false });

  await beginAccount(user);
  expect(stored(`users/${user.uid}`)).toMatchObject({ termsAcceptedVersion: LEGAL_VERSION });
  await expect.poll(subjects).toEqual(['Verifica tu correo en Korvex', 'Te damos la bienvenida a Korvex']);

  expect(await finishVerification(user)).toBe(false);
  await fetch(outbox.all()[0]?.links[0] ?? '');
  expect(await finishVerification(user)).toBe(true);
  expect(auth.currentUser).toBeNull();
});

test('no mail goes out before the terms are accepted', async () => {
  const user = await createAccount('eva@example.com', 'secreto');
  faults.order('functions/acceptLegalTerms', { status: 'INTERNAL' });
  await expect(beginAccount(user)).rejects.toMatchObject({ code: 'functions/internal' });
  expect(subjects()).toEqual([]);
});
