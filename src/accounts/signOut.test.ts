import { disableNetwork, enableNetwork } from 'firebase/firestore';
import { expect, test, vi } from 'vitest';
import { auth, db, enter, put, stored } from '@/testing/localBackend';
import { eventually } from '../../backend/testing/eventually';
import { signOut } from './signOut';

const removal = vi.hoisted(() => vi.fn());
vi.mock('@/activity/pushRegistration', () => ({ unregisterPushToken: removal }));

test('whoever leaves takes the presence and the pushes of the device along', async () => {
  put({ 'users/ana': { online: true } });
  await enter('ana');
  removal.mockImplementation(async () => expect(auth.currentUser?.uid).toBe('ana'));
  await signOut();
  expect(removal).toHaveBeenCalledOnce();
  await eventually(() => expect(stored('users/ana')).toMatchObject({ online: false }));
  expect(auth.currentUser).toBeNull();
});

test('without a connection the presence follows when it is back', async () => {
  removal.mockReset();
  put({ 'users/ana': { online: true } });
  await enter('ana');
  await disableNetwork(db);
  await signOut();
  expect(auth.currentUser).toBeNull();
  await eventually(() => expect(stored('users/ana')).toMatchObject({ online: false }));
  await enableNetwork(db);
});

test('nobody leaves while the device would still get the pushes', async () => {
  await enter('ana');
  removal.mockRejectedValue(new Error('offline'));
  await expect(signOut()).rejects.toThrow('offline');
  expect(auth.currentUser?.uid).toBe('ana');
});
