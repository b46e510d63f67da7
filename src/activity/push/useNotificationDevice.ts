import { useEffect } from 'react';
import { subscribeToLanguage } from '@/i18n/instance';
import { onAppActivity } from '@/platform/device/appLifecycle';
import { onPushTokenChange } from '@/platform/outside/pushes';
import { registerPushToken } from '../pushRegistration';
import { setAppIconBadge } from './appBadge';
import { countUnread } from './countUnread';

const RETRY_AFTER = 60_000;

/**
 * Keeps this device registered for the person's pushes, and the number on the app's icon equal to what is unread. `uid` is
 * undefined until it is known whether somebody is signed in.
 */
export function useNotificationDevice(uid: string | null | undefined, enabled: boolean): void {
  useEffect(() => {
    // On Android a 0 also clears the app's notifications, so it waits until they are nobody's.
    if (uid === null) void setAppIconBadge(0);
    if (!uid || !enabled) return;
    const stopRegistration = keepRegistered(uid);
    const stopBadge = countUnread(uid);
    return () => {
      stopRegistration();
      stopBadge();
    };
  }, [uid, enabled]);
}

function keepRegistered(uid: string): () => void {
  let live = true;
  let retry: ReturnType<typeof setTimeout> | undefined;

  const sync = () => {
    if (!live) return;
    registerPushToken(uid).catch(() => {
      if (!live) return;
      clearTimeout(retry);
      retry = setTimeout(sync, RETRY_AFTER);
    });
  };

  registerPushToken(uid, true).catch(sync);
  const stops = [
    onAppActivity((activity) => activity === 'active' && sync()),
    onPushTokenChange(sync),
    // A registration that was already running may still carry the former language: one more follows it.
    subscribeToLanguage(
      () =>
        void registerPushToken(uid)
          .catch(() => undefined)
          .then(sync),
    ),
  ];
  return () => {
    live = false;
    clearTimeout(retry);
    for (const stop of stops) stop();
  };
}
