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

export async function updateNotificationDevice(payload: DevicePayload | Registration): Promise<void> {
  await callFunction('notificationDevice', { ...payload, uid: auth.currentUser?.uid }, TIMEOUT_MS);
}
