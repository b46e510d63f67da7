// @vitest-environment happy-dom
import '@/testing/localBackend';
import { expect, test, vi } from 'vitest';
import { enter, put, stored } from '@/testing/localBackend';
import { renderHook } from '@/testing/renderHook';
import { Timestamp } from '../../backend/firestore/model';
import { eventually } from '../../backend/testing/eventually';
import { usePresence } from './usePresence';

test('whoever has the app in front for hours stays online', async () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  put({ 'users/ana': { username: 'ana' } });
  await enter('ana');
  renderHook(usePresence, 'ana', true);
  await eventually(() => expect(stored('users/ana')).toMatchObject({ online: true }));

  put({ 'users/ana': { username: 'ana', online: true, lastSeen: new Timestamp(0) } });
  vi.advanceTimersByTime(30 * 60_000);
  await eventually(() => expect(stored('users/ana')?.lastSeen).not.toEqual(new Timestamp(0)));
  vi.useRealTimers();
});
