import { isNotificationSetting, notificationSettingsOf } from '../../src/records/notificationSettings.ts';
import { merge } from '../firestore/commonWrites.ts';
import { has, invalid, object } from '../http/fields.ts';
import type { Callable } from './callable.ts';

/** Reads or changes which pushes the caller wants. Notices are written whatever these say. */
export const notificationPreferences: Callable = {
  name: 'notificationPreferences',
  run({ project: { store }, caller }, data) {
    const path = `users/${caller.uid}/private/notifications`;
    if (has(data, 'settings')) {
      const changes = Object.entries(object(data, 'settings'));
      if (!changes.every(isNotificationSetting)) throw invalid('settings');
      store.commit([merge(path, Object.fromEntries(changes))]);
    }
    return { settings: notificationSettingsOf(store.get(path)?.fields) };
  },
};
