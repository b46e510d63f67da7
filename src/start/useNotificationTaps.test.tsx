// @vitest-environment happy-dom
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import type { PushData } from '@/platform/outside/pushes';
import { enter, put, stored } from '@/testing/localBackend';
import { eventually } from '../../backend/testing/eventually';
import { useNotificationTaps } from './useNotificationTaps';

const device = vi.hoisted(() => ({ push: vi.fn(), tap: undefined as ((data: PushData) => void) | undefined }));

vi.mock('expo-router', () => ({ useRouter: () => device }));
vi.mock('@/platform/outside/pushes', () => ({
  lastPushTap: async () => null,
  forgetLastPushTap: async () => undefined,
  onPushTap: (take: typeof device.tap) => {
    device.tap = take;
    return () => undefined;
  },
}));

function Taps({ ready }: { ready: boolean }) {
  useNotificationTaps('ana', ready);
  return null;
}

test('a tap waits for the start, then opens its page once and marks the notice as read', async () => {
  put({ 'notifications/n1': { recipientId: 'ana', type: 'like', read: false } });
  await enter('ana');
  const page = createRoot(document.createElement('div'));
  page.render(<Taps ready={false} />);
  await eventually(() => expect(device.tap).toBeTypeOf('function'));
  const tapped = { notificationId: 'n1', type: 'like', postId: 'p1' };
  device.tap?.(tapped);
  expect(device.push).not.toHaveBeenCalled();

  page.render(<Taps ready />);
  await eventually(() => expect(device.push).toHaveBeenCalledWith({ pathname: '/post/[id]', params: { id: 'p1' } }));
  device.tap?.(tapped);
  expect(device.push).toHaveBeenCalledTimes(1);
  await eventually(() => expect(stored('notifications/n1')?.read).toBe(true));

  // A notice that is gone keeps nobody from its page.
  device.tap?.({ ...tapped, notificationId: 'gone' });
  expect(device.push).toHaveBeenCalledTimes(2);
  page.unmount();
});
