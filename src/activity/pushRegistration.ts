import { currentLanguage } from '@/i18n/instance';
import { readKey, removeKey, writeKey } from '@/platform/device/keyValueStore';
import { newUuid } from '@/platform/device/uuid';
import {
  askPushPermission,
  canReceivePushes,
  fetchPushToken,
  preparePushChannels,
  readPushPermission,
} from '@/platform/outside/pushes';
import { auth } from '@/shell/backend/firebase';
import { setAppIconBadge } from './push/appBadge';
import { installationId } from './push/installation';
import { updateNotificationDevice, withNotificationTimeout } from './push/notificationDevice';

interface PendingRegistration {
  result: Promise<string | null>;
  asks: boolean;
}

/** Whose pushes this device gets: it stays registered when the app ends. */
const REGISTERED_USER = 'vesk.push.user';

/** Each start of the app registers a person under an id of its own. */
const sessions = new Map<string, string>();
const pending = new Map<string, PendingRegistration>();
const beingRemoved = new Set<string>();

function sessionOf(uid: string): string {
  const session = sessions.get(uid) ?? newUuid();
  sessions.set(uid, session);
  return session;
}

/** Registers this device for the person's pushes and gives its token; null when there is nothing to register. */
export function registerPushToken(uid: string, requestPermission = false): Promise<string | null> {
  if (!canReceivePushes() || auth.currentUser?.uid !== uid || beingRemoved.has(uid)) return Promise.resolve(null);
  const running = pending.get(uid);
  if (running) {
    if (requestPermission && !running.asks) {
      running.asks = true;
      running.result = running.result.then((token) => token ?? registerPushToken(uid, true));
    }
    return running.result;
  }
  const work = register(uid, requestPermission);
  const entry = { result: work, asks: requestPermission };
  pending.set(uid, entry);
  const forget = () => pending.delete(uid);
  // Before anybody who joined goes on: a joined call may have to start a registration of its own.
  entry.result = work.finally(forget);
  return entry.result;
}

async function register(uid: string, requestPermission: boolean): Promise<string | null> {
  const isCurrent = () => auth.currentUser?.uid === uid;
  await preparePushChannels();
  let permission = await readPushPermission();
  if (requestPermission && !permission.granted && permission.mayAsk) permission = await askPushPermission();
  const device = { deviceId: await installationId(), sessionId: sessionOf(uid) };
  if (!isCurrent()) return null;
  if (!permission.granted) {
    await updateNotificationDevice({ action: 'disable', ...device });
    return null;
  }
  const token = await withNotificationTimeout(fetchPushToken());
  await writeKey(REGISTERED_USER, uid);
  if (!isCurrent()) return null;
  // The server files every phone under this name.
  const platform = 'android';
  await updateNotificationDevice({ action: 'register', ...device, token, platform, language: currentLanguage() });
  return token;
}

/** Ends this device's pushes for the signed-in person. Who is still signing up has none: nothing holds them up. */
export async function unregisterPushToken(): Promise<void> {
  const uid = auth.currentUser?.uid;
  if (!uid || !canReceivePushes()) return;
  beingRemoved.add(uid);
  try {
    await pending.get(uid)?.result.catch(() => undefined);
    if (!sessions.has(uid) && (await readKey(REGISTERED_USER)) !== uid) return;
    await updateNotificationDevice({ action: 'remove', deviceId: await installationId(), sessionId: sessionOf(uid) });
    sessions.delete(uid);
    await removeKey(REGISTERED_USER);
    await setAppIconBadge(0);
  } finally {
    beingRemoved.delete(uid);
  }
}
