import '@/testing/localBackend';
import { disableNetwork, enableNetwork, serverTimestamp } from 'firebase/firestore';
import { beforeEach, expect, test } from 'vitest';
import { backend, db, enter, put } from '@/testing/localBackend';
import { sendMessage } from './sendMessage';

const { store, faults } = backend.project;

const send = (isRepeated?: boolean) =>
  sendMessage(
    {
      chatPath: 'chats/c',
      text: 'Hola',
      author: { senderId: 'ana' },
      summary: { lastSenderId: 'ana', lastMessageAt: serverTimestamp(), updatedAt: serverTimestamp() },
    },
    isRepeated,
  );
const storedMessages = () => store.count({ collection: 'chats/c/messages' });

beforeEach(async () => {
  store.clear();
  put({ 'chats/c': { participants: ['ana', 'bo'] } });
  await enter('ana');
});

test('a message whose answer was lost counts as sent, and the same words can be sent again', async () => {
  faults.order('firestore/write', { status: 'UNAVAILABLE', after: true });
  await send();
  expect(storedMessages()).toBe(1);
  await send();
  expect(storedMessages()).toBe(2);
});

test.each([
  ['trying again while offline stores it once', false, 1],
  ['the same words, meant twice, are stored twice', true, 2],
])('%s', async (_name, isRepeated, stored) => {
  await disableNetwork(db);
  const tries = [send(), send(isRepeated)];
  await enableNetwork(db);
  await Promise.all(tries);
  expect(storedMessages()).toBe(stored);
});

test('a message to somebody who blocks the sender fails', async () => {
  put({ 'users/bo/safetyPreferences/main': { blockedUsers: ['ana'] } });
  await expect(send()).rejects.toMatchObject({ code: 'permission-denied' });
  expect(storedMessages()).toBe(0);
});
