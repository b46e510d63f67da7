import { withDeadline } from '@/services/data/deadline';
import { callFunction } from '@/shell/backend/callFunction';
import { auth } from '@/shell/backend/firebase';

const TIMEOUT_MS = 30_000;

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
  return withDeadline(pending, TIMEOUT_MS, 'notifications/timeout');
}

export async function updateNotificationDevice(payload: DevicePayload | Registration): Promise<void> {
  const call = callFunction('notificationDevice', { ...payload, uid: auth.currentUser?.uid }, TIMEOUT_MS);
  // The call's own time only begins once it has a fresh token.
  await withNotificationTimeout(call);
}
