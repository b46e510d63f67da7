/*
 * Checks how a pending group invitation survives a restart, expires, and gives way to a newer
 * link. Device storage is replaced by one variable whose reading a test can hold back, and each
 * test imports the module afresh to imitate a start of the app.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { eventually } from '../../../backend/testing/eventually';

/**
 * `vi.mock` is moved above the imports, so what its factory uses has to be hoisted too.
 */
const device = vi.hoisted(() => ({ stored: null as string | null, read: Promise.resolve() }));

vi.mock('@/platform/device/keyValueStore', () => ({
  readKey: () => device.read.then(() => device.stored),
  writeKey: async (_: string, value: string) => {
    device.stored = value;
  },
  removeKey: async () => {
    device.stored = null;
  },
}));

const NOW = Date.UTC(2026, 11, 26);
const DAY = 24 * 60 * 60 * 1000;

/** As after a start of the app: the invitation is read once in its life. */
async function start() {
  // The store and the "hydrated" flag live in the module; without the reset a second test would
  // find the reading already done.
  vi.resetModules();
  return import('./groupInvitation');
}

beforeEach(() => {
  // Fakes the clock alone; real timers keep running for the read deadline and for polling.
  vi.useFakeTimers({ now: NOW, toFake: ['Date'] });
  Object.assign(device, { stored: null, read: Promise.resolve() });
});

// The limits are exact: an age of one full day is already too old, and one millisecond ahead gives
// an age of -1, which is refused as well.
test.each([
  ['from a moment ago', { groupId: 'g1', createdAt: NOW }, 'g1'],
  ['a day old', { groupId: 'g1', createdAt: NOW - DAY }, null],
  ['from the future', { groupId: 'g1', createdAt: NOW + 1 }, null],
  ['without a time', { groupId: 'g1' }, null],
  ['to no group', { groupId: 'create', createdAt: NOW }, null],
  ['that is no record', null, null],
])('an invitation %s that an earlier run left', async (_, entry, groupId) => {
  device.stored = JSON.stringify(entry);
  const { groupInvitation, hydrateGroupInvite } = await start();
  await hydrateGroupInvite();
  expect(groupInvitation.get()).toEqual({ ready: true, groupId });
  // A refused entry is also removed from the device, but that write is queued and not awaited,
  // hence the polling.
  await eventually(() => expect(device.stored !== null).toBe(groupId !== null));
});

test('a link that is opened while the stored invitation is read takes its place, until it is used', async () => {
  device.stored = JSON.stringify({ groupId: 'old', createdAt: NOW });
  const reading = Promise.withResolvers<void>();
  device.read = reading.promise;
  const { consumeGroupInvite, groupInvitation, hydrateGroupInvite, rememberGroupPath } = await start();
  const hydrated = hydrateGroupInvite();
  rememberGroupPath('/groups/new');
  reading.resolve();
  await hydrated;
  expect(groupInvitation.get().groupId).toBe('new');
  await eventually(() => expect(device.stored).toContain('"new"'));

  // Consuming a group that isn't the pending one leaves the invitation alone.
  consumeGroupInvite('old');
  expect(groupInvitation.get().groupId).toBe('new');
  consumeGroupInvite('new');
  expect(groupInvitation.get().groupId).toBeNull();
  await eventually(() => expect(device.stored).toBeNull());
});
