import { afterAll, expect, test } from 'vitest';
import { DEFAULT_NOTIFICATION_SETTINGS } from '../../src/records/notificationSettings.ts';
import { TestBackend } from '../testing/testBackend.ts';

const backend = await TestBackend.start();
const [ana, bo] = [await backend.signIn('ana'), await backend.signIn('bo')];
afterAll(() => backend.stop());

test('preferences are kept for each person, one change beside the other', async () => {
  await ana.call('notificationPreferences', { settings: { sound: false } });
  expect(await ana.call('notificationPreferences', { settings: { discovery: true } })).toEqual({
    settings: { ...DEFAULT_NOTIFICATION_SETTINGS, sound: false, discovery: true },
  });
  expect(await bo.call('notificationPreferences', {})).toEqual({ settings: DEFAULT_NOTIFICATION_SETTINGS });
});

test.each<unknown>([{ toString: true }, { push: 'no' }, { push: false, other: true }, 'push'])(
  '%j is refused',
  async (settings) => {
    await expect(bo.call('notificationPreferences', { settings })).rejects.toMatchObject({
      code: 'functions/invalid-argument',
    });
  },
);

test('a completed profile is welcomed once', async () => {
  const complete = () =>
    ana.call('profileSetup', { action: 'initialize', profile: { display_name: 'Ana', username: 'ana' } });
  await complete();
  await expect(complete()).rejects.toThrow('profile-already-complete');
  expect(backend.project.store.find({ collection: 'notifications' })).toMatchObject([
    { fields: { type: 'welcome', recipientId: 'ana', read: false } },
  ]);
});
