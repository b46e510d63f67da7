import { useEffect, useState } from 'react';
import { appActivity, onAppActivity } from '@/platform/device/appLifecycle';
import { readKey, writeKey } from '@/platform/device/keyValueStore';
import { numberOf } from '@/records/fields';
import { useUid } from '@/services/session';

const KEY = 'invite.bar.lastShown.';
const SHOW_AFTER_MS = 18_000;
const SHOW_FOR_MS = 14_000;
const LEAST_GAP_MS = 6 * 3_600_000;

/** Times the invite bar: once for each stretch in which it is enabled, and at most every six hours. */
export function useInviteBar(enabled: boolean) {
  const uid = useUid();
  const [isShown, setIsShown] = useState(false);

  useEffect(() => {
    if (!enabled || !uid) return;
    let isOver = false;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const end = () => {
      isOver = true;
      clearTimeout(timer);
      setIsShown(false);
    };
    const show = () => {
      if (appActivity() !== 'active') return;
      setIsShown(true);
      writeKey(KEY + uid, String(Date.now())).catch(() => undefined);
      timer = setTimeout(end, SHOW_FOR_MS);
    };
    readKey(KEY + uid).then((lastShown) => {
      if (!isOver && Date.now() - numberOf(lastShown) >= LEAST_GAP_MS) timer = setTimeout(show, SHOW_AFTER_MS);
    }, end);
    const stopListening = onAppActivity((activity) => activity !== 'active' && end());
    return () => {
      stopListening();
      end();
    };
  }, [enabled, uid]);

  return { isShown, hide: () => setIsShown(false) };
}
