import '@/testing/localBackend';
import { beforeEach, expect, test, vi } from 'vitest';
import type { Fields } from '@/records/fields';
import { backend, enter, put, stored } from '@/testing/localBackend';
import { eventually } from '../../../backend/testing/eventually';
import { changeMyRecord } from './changeMyRecord';

/** Half a minute passes in a second. */
vi.mock('../data/deadline', async (original) => {
  const { withDeadline } = await original<typeof import('../data/deadline')>();
  const sooner: typeof withDeadline = (operation, ms, failure) =>
    withDeadline(operation, ms === 30_000 ? 1000 : ms, failure);
  return { withDeadline: sooner };
});

const { faults } = backend.project;

function buy(me: Fields, write: (changes: Fields) => void): string {
  if (me.equippedFrame !== 'cat') write({ coins: 400, equippedFrame: 'cat' });
  return 'bought';
}

beforeEach(async () => {
  put({ 'users/me': { coins: 500 } });
  await enter('me');
  await changeMyRecord(() => undefined);
});

test('a purchase that is stored late is told as made', async () => {
  faults.order('firestore/write', { delayMs: 1500 });
  expect(await changeMyRecord(buy)).toBe('bought');
  expect(stored('users/me')).toEqual({ coins: 400, equippedFrame: 'cat' });
});

test('a purchase that is stored, but not answered in time, is told as made', async () => {
  faults.order('firestore/write', { delayMs: 2500 });
  const buying = changeMyRecord(buy);
  await eventually(() => expect(faults.isWaiting('firestore/write')).toBe(false));
  put({ 'users/me': { coins: 400, equippedFrame: 'cat' } });
  expect(await Promise.race([buying, new Promise((resolve) => setTimeout(resolve, 2000))])).toBe('bought');
});
