import { fieldsOf } from './fields.ts';

/** Which pushes somebody gets who has chosen nothing. */
export const DEFAULT_NOTIFICATION_SETTINGS = {
  push: true,
  videos: true,
  follows: true,
  messages: true,
  activity: true,
  discovery: false,
  previewMessages: false,
  sound: true,
};

export type NotificationSettings = typeof DEFAULT_NOTIFICATION_SETTINGS;

export function isNotificationSetting(entry: [string, unknown]): entry is [keyof NotificationSettings, boolean] {
  return Object.hasOwn(DEFAULT_NOTIFICATION_SETTINGS, entry[0]) && typeof entry[1] === 'boolean';
}

/** The defaults, overlaid with the valid entries of a stored or received map. */
export function notificationSettingsOf(chosen: unknown): NotificationSettings {
  const valid = Object.entries(fieldsOf(chosen)).filter(isNotificationSetting);
  return { ...DEFAULT_NOTIFICATION_SETTINGS, ...Object.fromEntries(valid) };
}
