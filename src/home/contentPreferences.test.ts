/*
 * Tests the stored football choice by calling its functions directly, without a component. A map
 * and a mocked write stand in for the device, so a test can seed a stored text, make a write fail
 * or hold it open. Most of it hangs on signing out, seeding and signing in, in that order.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { auth, enter } from '@/testing/localBackend';
import { eventually } from '../../backend/testing/eventually';
import { getContentPreferences, setLessFootball, startContentPreferences } from './contentPreferences';

/**
 * Vitest moves vi.mock above the imports, so what its factory uses has to be created in
 * vi.hoisted.
 */
const device = vi.hoisted(() => ({ values: new Map<string, string>(), write: vi.fn() }));
vi.mock('@/platform/keyValueStore', () => ({
  readKey: async (key: string) => device.values.get(key) ?? null,
  writeKey: device.write,
}));

const KEY = 'korvex.content-preferences.v1.ana';

/**
 * The text is put in place before the sign-in, because the choice is read when a person enters.
 */
async function enterAnew(stored?: string): Promise<void> {
  await auth.signOut();
  device.values.clear();
  if (stored) device.values.set(KEY, stored);
  await enter('ana');
  await eventually(() => expect(getContentPreferences()).toMatchObject({ uid: 'ana', ready: true }));
}

beforeEach(() => {
  startContentPreferences();
  // The mock has no behaviour of its own until this gives it one.
  device.write.mockImplementation(async (key: string, value: string) => void device.values.set(key, value));
});

test.each([
  ['{"lessFootball":true}', true],
  ['{"lessFootball":"yes"}', false],
  ['null', false],
  ['{', false],
  [undefined, false],
])('the stored text %j means %j', async (stored, lessFootball) => {
  await enterAnew(stored);
  expect(getContentPreferences().lessFootball).toBe(lessFootball);
});

test('a choice is kept on the device, one at a time', async () => {
  await enterAnew();
  const first = setLessFootball(true);
  // The new choice does not show while its write is pending.
  expect(getContentPreferences()).toMatchObject({ busy: true, lessFootball: false });
  await Promise.all([first, setLessFootball(false)]);
  expect(getContentPreferences()).toMatchObject({ busy: false, lessFootball: true });
  expect(device.values.get(KEY)).toBe('{"lessFootball":true}');

  device.write.mockRejectedValueOnce(new Error('full'));
  await expect(setLessFootball(false)).rejects.toThrow('full');
  expect(getContentPreferences()).toMatchObject({ busy: false, lessFootball: true });
});

test('a choice needs a person, and stays theirs', async () => {
  await enterAnew();
  let finish = () => {};
  // This write stays open until finish is called, which leaves time for another person to enter.
  device.write.mockReturnValueOnce(new Promise<void>((resolve) => (finish = resolve)));
  const late = setLessFootball(true);
  await enter('bo');
  finish();
  await expect(late).rejects.toThrow('session-changed');
  expect(getContentPreferences()).toMatchObject({ uid: 'bo', lessFootball: false });
  await auth.signOut();
  await expect(setLessFootball(true)).rejects.toThrow('session-not-ready');
});
