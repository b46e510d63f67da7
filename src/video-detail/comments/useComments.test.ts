// @vitest-environment happy-dom
import '@/testing/localBackend';
import { expect, onTestFinished, test, vi } from 'vitest';
import type * as Watch from '@/services/data/watch';
import { safetyPreferences } from '@/services/safety/safetyStore';
import { enter, put } from '@/testing/localBackend';
import { renderHook } from '@/testing/renderHook';
import { Timestamp } from '../../../backend/firestore/model';
import { eventually } from '../../../backend/testing/eventually';
import { useComments, useCommentsAhead } from './useComments';

const page = vi.hoisted(() => ({ isFocused: true, listeners: 0 }));

vi.mock('expo-router', () => ({ useIsFocused: () => page.isFocused }));
vi.mock('@/services/data/watch', async (importActual) => {
  const actual = await importActual<typeof Watch>();
  const watchQuery: typeof actual.watchQuery = (...watched) => {
    page.listeners += 1;
    const stop = actual.watchQuery(...watched);
    return () => {
      page.listeners -= 1;
      stop();
    };
  };
  return { ...actual, watchQuery };
});

test('a covered video page does not listen to its comments', async () => {
  await enter('ana');
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const hook = renderHook(useCommentsAhead, 'v');
  await vi.advanceTimersByTimeAsync(5000);
  const counts = [true, false, true].map((isFocused) => {
    page.isFocused = isFocused;
    hook.rerender('v');
    return page.listeners;
  });
  expect(counts).toEqual([1, 0, 1]);
});

test('whoever has blocked somebody reads what the others wrote before a hundred comments of theirs', async () => {
  const moderation = { status: 'approved' };
  const write = (id: string, userId: string, seconds: number) =>
    put({ [`publicaciones/v/comments/${id}`]: { userId, createdAt: new Timestamp(seconds), moderation } });
  put({ 'publicaciones/v': { userId: 'bea', visibility: 'public', moderation } });
  write('first', 'bea', 1);
  for (let count = 0; count < 100; count++) write(`flood${count}`, 'troll', 100 + count);
  await enter('ana');
  safetyPreferences.update({ blockedUsers: ['troll'] });
  const hook = renderHook(useComments, 'v');
  await eventually(() => expect(hook.current.load).toMatchObject({ state: 'ready', items: [{ id: 'first' }] }));
});
