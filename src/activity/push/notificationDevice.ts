import { callFunction } from '@/shell/backend/callFunction';
import { auth } from '@/shell/backend/firebase';

const NOTIFICATION_TIMEOUT_MS = 30_000;

class NotificationTimeout extends Error {
  readonly code = 'notifications/timeout';

  constructor() {
    super('Notification connection timed out');
  }
}

export async function withNotificationTimeout<T>(pending: Promise<T>): Promise<T> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const late = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new NotificationTimeout()), NOTIFICATION_TIMEOUT_MS);
  });
  return Promise.race([pending, late]).finally(() => clearTimeout(timer));
}

interface DevicePayload {
  action: 'register' | 'disable' | 'remove';
  deviceId: string;
  sessionId: string;
}

interface Registration extends DevicePayload {
  action: 'register';
  token: string;
  platform: 'android';
  language: string;
}

export async function updateNotificationDevice(payload: DevicePayload | Registration): Promise<void> {
  const request = { ...payload, uid: auth.currentUser?.uid };
  await withNotificationTimeout(callFunction('notificationDevice', request, NOTIFICATION_TIMEOUT_MS));
}
