import { type NotificationSettings, notificationSettingsOf } from '@/records/notificationSettings';
import { serverFunction } from '@/services/data/serverFunction';
import { NOTIFICATION_TIMEOUT_MS } from '../push/notificationDevice';

const notificationPreferences = serverFunction('notificationPreferences', { timeoutMs: NOTIFICATION_TIMEOUT_MS });

/** Stores the given changes, if any, and returns all preferences. */
export function notificationSettings(settings?: Partial<NotificationSettings>): Promise<NotificationSettings> {
  return notificationPreferences({ settings }, (answer) => notificationSettingsOf(answer.settings));
}
