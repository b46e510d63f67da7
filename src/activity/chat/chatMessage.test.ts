import '@/testing/localBackend';
import { expect, onTestFinished, test } from 'vitest';
import { enter, put } from '@/testing/localBackend';
import { Timestamp } from '../../../backend/firestore/model';
import { watchMessages } from './chatMessage';

function arrive(...times: number[]): void {
  put(Object.fromEntries(times.map((time) => [`chats/c/messages/${time}`, { createdAt: new Timestamp(time) }])));
}

test('new messages add to those shown, unless that would leave a gap', async () => {
  put({ 'chats/c': { participants: ['ana', 'bo'] } });
  arrive(1, 2, 3, 4);
  await enter('ana');
  let shown: unknown;
  const show = (messages: { id: string }[]) => {
    shown = messages.map(({ id }) => id).join(' ');
  };
  onTestFinished(watchMessages('chats/c', 3, show, console.error));
  await expect.poll(() => shown).toBe('2 3 4');
  arrive(5);
  await expect.poll(() => shown).toBe('2 3 4 5');
  arrive(6, 7, 8, 9);
  await expect.poll(() => shown).toBe('7 8 9');
});
