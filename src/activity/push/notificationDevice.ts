import { withDeadline } from '@/services/data/deadline';
import { serverFunction } from '@/services/data/serverFunction';
import { auth } from '@/shell/backend/firebase';

export const NOTIFICATION_TIMEOUT_MS = 30_000;

const notificationDevice = serverFunction('notificationDevice', { timeoutMs: NOTIFICATION_TIMEOUT_MS });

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

export function withNotificationTimeout<T>(pending: Promise<T>): Promise<T> {
  return withDeadline(pending, NOTIFICATION_TIMEOUT_MS, 'notifications/timeout');
}

export async function updateNotificationDevice(payload: DevicePayload | Registration): Promise<void> {
  await withNotificationTimeout(notificationDevice({ ...payload, uid: auth.currentUser?.uid }));
}
