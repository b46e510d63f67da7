import '@/testing/localBackend';
import { expect, onTestFinished, test, vi } from 'vitest';
import { writeAppBadge } from '@/platform/outside/pushes';
import { readChatNotifications } from '@/services/activity/activityRecords';
import { safetyPreferences } from '@/services/safety/safetyStore';
import { backend, enter, put, stored } from '@/testing/localBackend';
import { Timestamp } from '../../backend/firestore/model';
import { eventually } from '../../backend/testing/eventually';
import { shouldPresentNotification } from './foregroundPushes';
import { setActiveNotificationChat } from './openChat';
import { countUnread } from './push/countUnread';

vi.mock('@/platform/device/appLifecycle', () => ({ appActivity: () => 'active', onAppActivity: () => () => {} }));
vi.mock('@/platform/outside/pushes', () => ({ writeAppBadge: vi.fn(async () => {}) }));

const message = (chatId: string | null) => ({
  type: 'message',
  recipientId: 'ana',
  chatId,
  read: false,
  createdAt: Timestamp.now(),
});

test.each([
  ['c', message('c'), false],
  ['c', message('other'), true],
  ['c', { ...message('c'), type: 'like' }, true],
  [null, message(null), true],
  [null, { ...message('c'), recipientId: 'bo' }, false],
])('with the chat %s open, the push %j is presented: %s', async (open, push, isPresented) => {
  await enter('ana');
  setActiveNotificationChat(open);
  expect(shouldPresentNotification(push)).toBe(isPresented);
});

const LITE = '@/shell/backend/liteFirestore';

test.each([
  ['', () => {}],
  [
    ', also when the connection breaks off',
    () => backend.project.faults.order('firestore/write', { status: 'UNAVAILABLE' }),
  ],
  [
    ', also when it does so while a browser fetches the code for that',
    () =>
      vi.doMock(LITE, () => {
        throw new Error('Failed to fetch');
      }),
  ],
])('messages of the open chat are marked read as they arrive, and the badge counts the rest%s', async (_, disturb) => {
  backend.project.store.clear();
  await enter('ana');
  onTestFinished(() => void vi.doUnmock(LITE));
  disturb();
  setActiveNotificationChat('c');
  const stop = countUnread('ana');
  put({ 'notifications/seen': message('c'), 'notifications/unseen': message('other') });
  await eventually(() => expect(stored('notifications/seen')?.read).toBe(true));
  await eventually(() => expect(writeAppBadge).toHaveBeenLastCalledWith(1));
  stop();
});

test('a mark that the server refuses is not sent again', async () => {
  backend.project.store.clear();
  await enter('ana');
  vi.mocked(writeAppBadge).mockClear();
  backend.project.faults.order('firestore/write', { status: 'PERMISSION_DENIED' });
  setActiveNotificationChat('c');
  const stop = countUnread('ana');
  put({ 'notifications/replaced': message('c') });
  await eventually(() => expect(writeAppBadge).toHaveBeenLastCalledWith(1));
  expect(stored('notifications/replaced')?.read).toBe(false);
  stop();
});

test('the badge waits for the notices, and drops those of somebody who gets blocked', async () => {
  backend.project.store.clear();
  await enter('ana');
  setActiveNotificationChat(null);
  put({
    'notifications/bo': { ...message('b'), senderId: 'bo' },
    'notifications/cy': { ...message('c'), senderId: 'cy' },
  });
  vi.mocked(writeAppBadge).mockClear();
  const stop = countUnread('ana');
  safetyPreferences.update({ blockedUsers: [] });
  await eventually(() => expect(writeAppBadge).toHaveBeenLastCalledWith(2));
  expect(writeAppBadge).not.toHaveBeenCalledWith(0);
  safetyPreferences.update({ blockedUsers: ['bo'] });
  await eventually(() => expect(writeAppBadge).toHaveBeenLastCalledWith(1));
  stop();
});

test('opening a chat reads all of its notices, and no others', async () => {
  const { store } = backend.project;
  store.clear();
  put(Object.fromEntries(Array.from({ length: 460 }, (_, index) => [`notifications/n${index}`, message('c')])));
  put({ 'notifications/like': { ...message('c'), type: 'like' }, 'notifications/other': message('other') });
  await enter('ana');
  await readChatNotifications('c');
  const unread = store.find({ collection: 'notifications', where: { field: ['read'], op: '==', value: false } });
  expect(unread.map(({ path }) => path)).toEqual(['notifications/like', 'notifications/other']);
});
