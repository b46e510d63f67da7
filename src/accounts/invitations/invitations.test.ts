// @vitest-environment happy-dom
import '@/testing/localBackend';
import { signOut } from 'firebase/auth';
import { beforeEach, describe, expect, test } from 'vitest';
import { auth, backend, enter, put, reached, stored } from '@/testing/localBackend';
import { invitationDigits, pendingInvitation, saveInvitation } from './pendingInvitation';
import { invitationError, referralAction } from './referralAction';
import { invitationIn } from './startInvitations';
import { syncInvitation } from './syncInvitation';

/**
 * Codes are 16 hexadecimal digits, kept in capitals; these two belong to the inviters bo and cleo.
 */
const BO = '0123456789ABCDEF';
const CLEO = 'FEDCBA9876543210';
const { calls, faults } = backend.project;

/**
 * The actions sent to the server, in order, which shows how far each run got.
 */
const actions = () => calls.named('referralAction').map(({ data }) => (data as { action: string }).action);

beforeEach(() => {
  // The backend is shared by the tests, so calls recorded by an earlier one would otherwise show
  // up in `actions()`.
  calls.clear();
  put({ 'serverReferrals/bo': { code: BO }, 'serverReferrals/cleo': { code: CLEO } });
});

// A query or a closing slash may follow the code, but a 17th character spoils it, whether it is a
// hexadecimal digit or not. The case is left as it was; capitals come with saving.
test.each([
  ['https://korvex.test/invite/0123456789abcdef', '0123456789abcdef'],
  ['ruzaruzar://invite/0123456789ABCDEF?from=chat', '0123456789ABCDEF'],
  ['https://korvex.test/invite/0123456789abcdef/', '0123456789abcdef'],
  ['https://korvex.test/invite/0123456789abcdef0', null],
  ['https://korvex.test/invite/0123456789abcdefg', null],
  ['https://korvex.test/groups/0123456789abcdef', null],
])('the address %s holds the code %s', (address, code) => {
  expect(invitationIn(address)).toBe(code);
});

// Typed text is cleaned, not refused: separators go, and digits after the 16th are cut off. In the
// last row the code is found as a whole, although the address before it has letters from a to f of
// its own.
test.each([
  ['abcd-ef01 2345-6789', 'ABCDEF0123456789'],
  ['0123456789abcdef01', '0123456789ABCDEF'],
  ['ghi', ''],
  ['https://korvex.example/invite/0123456789ABCDEF · 0123456789ABCDEF', '0123456789ABCDEF'],
])('of the typed code "%s" stays "%s"', (typed, digits) => {
  expect(invitationDigits(typed)).toBe(digits);
});

test('only whole codes are kept, in capitals', async () => {
  await saveInvitation(' 0123456789abcdef ');
  // One digit short is refused, and the code saved just before stays.
  await expect(saveInvitation('0123456789abcde')).rejects.toThrow('Código no válido.');
  expect(await pendingInvitation()).toBe(BO);
});

describe('the pending code', () => {
  test('waits for somebody to sign in, then counts for the inviter and is gone', async () => {
    await saveInvitation(BO);
    await signOut(auth);
    await syncInvitation();
    // With nobody signed in, the run ends without a call and leaves the code for later.
    expect(actions()).toEqual([]);
    expect(await pendingInvitation()).toBe(BO);

    await enter('ana');
    await syncInvitation();
    expect(actions()).toEqual(['apply', 'sync']);
    expect(stored('serverReferrals/ana')).toMatchObject({ inviter: 'bo' });
    expect(await pendingInvitation()).toBe('');
  });

  test('is dropped when the server refuses it for good', async () => {
    await enter('ben');
    // ben already has an inviter, so the server turns a second one down for good.
    put({ 'serverReferrals/ben': { inviter: 'cleo', counted: false } });
    await saveInvitation(BO);
    await syncInvitation();
    // No 'sync' follows a refused 'apply'.
    expect(actions()).toEqual(['apply']);
    expect(await pendingInvitation()).toBe('');
  });

  test('stays for a later try after any other failure', async () => {
    await enter('dan');
    await saveInvitation(BO);
    // An unreachable server says nothing about the code itself, so it isn't dropped.
    faults.order('functions/referralAction', { status: 'UNAVAILABLE' });
    await syncInvitation();
    expect(await pendingInvitation()).toBe(BO);
  });

  test('stays when the person signs out meanwhile', async () => {
    await enter('eva');
    await saveInvitation(BO);
    // Not awaited on purpose: the sign-out has to fall into the middle of the run.
    const run = syncInvitation();
    await signOut(auth);
    await run;
    expect(await pendingInvitation()).toBe(BO);
  });

  test('that is captured during a run survives it, and any number of calls lead to one more run', async () => {
    await enter('fay');
    await saveInvitation(BO);
    // Holds the first call open long enough for the second code to arrive during it.
    faults.order('functions/referralAction', { delayMs: 100 });
    const run = syncInvitation();
    // Without this wait, the second code could replace the first before that was sent.
    await reached('functions/referralAction');
    await saveInvitation(CLEO);
    await Promise.all([syncInvitation(), syncInvitation(), syncInvitation()]);
    await run;
    // The second code comes too late for this person, and is dropped for that.
    await expect.poll(pendingInvitation).toBe('');
    // The first run applies and syncs bo's code. The three calls made meanwhile share one further
    // run, whose 'apply' is refused because fay now has an inviter.
    expect(actions()).toEqual(['apply', 'sync', 'apply']);
    expect(stored('serverReferrals/fay')).toMatchObject({ inviter: 'bo' });
  });
});

test('a call needs somebody signed in', async () => {
  await signOut(auth);
  await expect(referralAction('status')).rejects.toThrow('Inicia sesión para invitar amigos.');
});

// Codes are understood with and without the 'functions/' prefix; the last row shows the general
// text for a code without one of its own.
test.each([
  ['functions/unimplemented', 'El servicio de invitaciones todavía no está disponible. Inténtalo más tarde.'],
  ['functions/failed-precondition', 'Completa tu perfil para obtener tu invitación.'],
  ['unauthenticated', 'Inicia sesión para obtener tu invitación.'],
  ['functions/internal', 'No se pudo cargar tu invitación. Comprueba tu conexión e inténtalo de nuevo.'],
])('the failure %s reads "%s"', (code, text) => {
  expect(invitationError({ code })).toBe(text);
});
