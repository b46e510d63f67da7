// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { registerPushToken, unregisterPushToken } from './pushRegistration';

const device = vi.hoisted(() => ({
  user: 'ana',
  permission: { granted: true, mayAsk: true },
  asked: 0,
  calls: [] as { action: string; uid: string; sessionId: string; token?: string }[],
}));

vi.mock('@/shell/backend/firebase', () => ({
  auth: {
    get currentUser() {
      return { uid: device.user };
    },
  },
}));
vi.mock('@/shell/backend/callFunction', () => ({
  callFunction: async (_name: string, data: (typeof device.calls)[number]) => void device.calls.push(data),
}));
vi.mock('@/platform/outside/pushes', () => ({
  canReceivePushes: () => true,
  preparePushChannels: async () => undefined,
  readPushPermission: async () => device.permission,
  askPushPermission: async () => {
    device.asked += 1;
    return device.permission;
  },
  fetchPushToken: async () => 'token',
  writeAppBadge: async () => undefined,
}));

const actions = () => device.calls.map(({ action }) => action);

beforeEach(() => {
  Object.assign(device, { user: 'ana', permission: { granted: true, mayAsk: true }, asked: 0, calls: [] });
});

test('two registrations at once make one', async () => {
  expect(await Promise.all([registerPushToken('ana'), registerPushToken('ana', true)])).toEqual(['token', 'token']);
  expect(device.calls).toMatchObject([{ action: 'register', uid: 'ana', token: 'token' }]);
});

test('without permission the device is disabled, and the question comes once, when asked for', async () => {
  device.permission = { granted: false, mayAsk: true };
  expect(await Promise.all([registerPushToken('ana'), registerPushToken('ana', true)])).toEqual([null, null]);
  expect([actions(), device.asked]).toEqual([['disable', 'disable'], 1]);
});

test('nothing is sent for somebody who has left meanwhile', async () => {
  const registration = registerPushToken('ana');
  device.user = 'beto';
  expect(await registration).toBeNull();
  expect(actions()).toEqual([]);
});

test('a removal waits for a running registration, holds new ones off, and ends the session', async () => {
  const registration = registerPushToken('ana');
  const removal = unregisterPushToken();
  expect(await registerPushToken('ana')).toBeNull();
  await Promise.all([registration, removal]);
  await registerPushToken('ana');
  expect(actions()).toEqual(['register', 'remove', 'register']);
  const [first, removed, second] = device.calls.map(({ sessionId }) => sessionId);
  expect([first === removed, first === second]).toEqual([true, false]);
});

test('a registration of an earlier start is removed too', async () => {
  await registerPushToken('ana');
  vi.resetModules();
  const nextStart = await import('./pushRegistration');
  await nextStart.unregisterPushToken();
  await nextStart.unregisterPushToken();
  expect(actions()).toEqual(['register', 'remove']);
});

test('who was never registered has nothing to remove', async () => {
  device.user = 'new';
  await unregisterPushToken();
  expect(actions()).toEqual([]);
});
