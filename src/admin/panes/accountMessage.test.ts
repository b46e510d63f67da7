import { beforeEach, expect, test, vi } from 'vitest';
import { PendingRequest } from '../PendingRequest';
import { type AccountMessage, sendAccountMessage } from './accountMessage';

const adminRequest = vi.hoisted(() => vi.fn());
vi.mock('../adminRequest', () => ({ adminRequest }));
beforeEach(() => void adminRequest.mockReset());

const MAIL: AccountMessage = { op: 'email', id: 'ana', subject: 'Hola', text: 'Tu cuenta' };
const sentIds = () => new Set(adminRequest.mock.calls.map(([{ requestId }]) => requestId));
const refuse = (code: string) => () => Promise.reject({ code: `functions/${code}` });

test.each([
  ['Aviso guardado', async () => ({ status: 'created' }), 2],
  ['Correo aceptado', async () => ({ status: 'accepted' }), 2],
  ['El proveedor rechazó', async () => ({ status: 'rejected' }), 1],
  ['No se confirmó', async () => ({}), 1],
  ['Se alcanzó el límite', refuse('resource-exhausted'), 1],
  ['No se pudo completar', refuse('unavailable'), 1],
])('after "%s" the same message is new only if it was delivered', async (outcome, answer, ids) => {
  adminRequest.mockImplementation(answer);
  const pending = new PendingRequest();
  expect(await sendAccountMessage(MAIL, pending)).toContain(outcome);
  await sendAccountMessage({ ...MAIL, subject: ' Hola ' }, pending);
  expect(adminRequest.mock.lastCall?.[0].subject).toBe(' Hola ');
  expect(sentIds().size).toBe(ids);
});

test('another message in between ends the retries of the first', async () => {
  adminRequest.mockImplementation(refuse('unavailable'));
  const pending = new PendingRequest();
  for (const op of ['email', 'notice', 'email'] as const) await sendAccountMessage({ ...MAIL, op }, pending);
  expect(sentIds().size).toBe(3);
});
