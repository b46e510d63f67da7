// @vitest-environment happy-dom
import '@/testing/localBackend';
import { serverTimestamp } from 'firebase/firestore';
import { expect, test } from 'vitest';
import { openDraft } from '@/services/drafts';
import { backend, enter, put } from '@/testing/localBackend';
import { renderHook } from '@/testing/renderHook';
import { NOTHING_WRITTEN, useSend } from './useSend';

test('equal messages are stored once each, also if the chat is opened again while they are on their way', async () => {
  const { store, faults } = backend.project;
  put({ 'chats/c': { participants: ['ana', 'bo'] } });
  await enter('ana');
  const draft = openDraft('chat c', NOTHING_WRITTEN);
  const summary = { lastSenderId: 'ana', lastMessageAt: serverTimestamp(), updatedAt: serverTimestamp() };
  const outgoingOf = (text: string) => ({ chatPath: 'chats/c', text, author: { senderId: 'ana' }, summary });
  const openAndSend = () => {
    const chat = renderHook(useSend, draft, outgoingOf, () => undefined);
    draft.update({ text: 'ok' });
    chat.current.send();
  };

  faults.order('firestore/write', { delayMs: 300, times: 3 });
  openAndSend();
  openAndSend();
  await expect.poll(() => draft.get().sent.length).toBeLessThan(2);
  openAndSend();
  await expect.poll(() => store.count({ collection: 'chats/c/messages' }), { timeout: 5000 }).toBe(3);
});
