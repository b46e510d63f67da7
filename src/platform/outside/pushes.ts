import { isRunningInExpoGo } from 'expo';
import Constants from 'expo-constants';
import * as Notifications from 'expo-notifications';
import { isPhysicalDevice } from '../device/deviceFacts';

/** The data map that the server puts into a push. */
export type PushData = Readonly<Record<string, unknown>>;

export interface PushPermission {
  /** Whether notifications are allowed, including quiet delivery. */
  granted: boolean;
  /** Whether the system would still show its permission prompt. */
  mayAsk: boolean;
}

/** An emulator can't receive pushes, nor can a browser or Expo's development app. */
export function canReceivePushes(): boolean {
  return isPhysicalDevice() && !isRunningInExpoGo();
}

export async function preparePushChannels(): Promise<void> {
  const { setNotificationChannelAsync, AndroidImportance } = Notifications;
  const channel = { importance: AndroidImportance.HIGH, showBadge: true };
  await setNotificationChannelAsync('korvex', { ...channel, name: 'Korvex', sound: 'default' });
  await setNotificationChannelAsync('korvex-silent', { ...channel, name: 'Korvex · Silent', sound: null });
}

export async function readPushPermission(): Promise<PushPermission> {
  return permissionOf(await Notifications.getPermissionsAsync());
}

export async function askPushPermission(): Promise<PushPermission> {
  const ios = { allowAlert: true, allowBadge: true, allowSound: true };
  return permissionOf(await Notifications.requestPermissionsAsync({ ios }));
}

function permissionOf({ granted, canAskAgain, ios }: Notifications.NotificationPermissionsStatus): PushPermission {
  const { AUTHORIZED, PROVISIONAL, EPHEMERAL } = Notifications.IosAuthorizationStatus;
  const allowed = ios?.status !== undefined && [AUTHORIZED, PROVISIONAL, EPHEMERAL].includes(ios.status);
  return { granted: granted || allowed, mayAsk: canAskAgain };
}

export async function fetchPushToken(): Promise<string> {
  const projectId: unknown = Constants.expoConfig?.extra?.pushProjectId;
  if (typeof projectId !== 'string' || projectId === '') throw new Error('This build has no push project.');
  return (await Notifications.getExpoPushTokenAsync({ projectId })).data;
}

export function onPushTokenChange(listener: () => void): () => void {
  if (!canReceivePushes()) return () => undefined;
  const subscription = Notifications.addPushTokenListener(listener);
  return () => subscription.remove();
}

export async function writeAppBadge(count: number): Promise<void> {
  await Notifications.setBadgeCountAsync(count);
}

/** Decides for each push that arrives while the app is in front whether the system shows it. */
export function presentPushes(mayPresent: (data: PushData) => boolean): void {
  Notifications.setNotificationHandler({
    async handleNotification({ request }) {
      const show = mayPresent(request.content.data ?? {});
      return { shouldShowBanner: show, shouldShowList: show, shouldPlaySound: show, shouldSetBadge: show };
    },
  });
}

export function onPushTap(listener: (data: PushData) => void): () => void {
  const subscription = Notifications.addNotificationResponseReceivedListener((response) => listener(dataOf(response)));
  return () => subscription.remove();
}

/** The notification tap that launched the app, until it is cleared. */
export async function lastPushTap(): Promise<PushData | null> {
  const response = Notifications.getLastNotificationResponse();
  return response && dataOf(response);
}

export async function forgetLastPushTap(): Promise<void> {
  Notifications.clearLastNotificationResponse();
}

function dataOf(response: Notifications.NotificationResponse): PushData {
  return response.notification.request.content.data ?? {};
}
