// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { renderHook } from '@/testing/renderHook';
import { eventually } from '../../../backend/testing/eventually';
import { useNotificationDevice } from './useNotificationDevice';

const badges = vi.hoisted(() => [] as number[]);
vi.mock('@/platform/outside/pushes', () => ({ writeAppBadge: async (count: number) => void badges.push(count) }));
vi.mock('../pushRegistration', () => ({}));
vi.mock('./countUnread', () => ({}));

test('a start leaves the notifications alone until it is known that nobody is signed in', async () => {
  const start = renderHook<[uid?: string | null], void>((uid) => useNotificationDevice(uid, false));
  start.rerender('ana');
  await new Promise((resolve) => setTimeout(resolve));
  expect(badges).toEqual([]);
  start.rerender(null);
  await eventually(() => expect(badges).toEqual([0]));
});
