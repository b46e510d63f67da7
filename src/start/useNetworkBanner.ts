import { useCallback, useEffect, useState } from 'react';
import { keyedText } from '@/i18n/instance';
import type { ToastType } from '@/shell/feedback/VeskToast';
import { watchNetwork } from './networkWatch';
import { recheckProfile } from './rootSession';

const RETURN_SHOWN_FOR = 2800;

interface Banner {
  status: 'online' | 'offline' | null;
  message: string;
  type: ToastType;
}

const NO_BANNER: Banner = { status: null, message: '', type: 'info' };

/** Announces a lasting loss of the network once, and its return. */
export function useNetworkBanner() {
  const [banner, setBanner] = useState(NO_BANNER);

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const stop = watchNetwork({
      onLoss() {
        clearTimeout(timer);
        setBanner({ status: 'offline', message: keyedText('offline_message'), type: 'error' });
      },
      onReturn() {
        recheckProfile();
        setBanner({ status: 'online', message: keyedText('online_message'), type: 'success' });
        timer = setTimeout(() => setBanner(NO_BANNER), RETURN_SHOWN_FOR);
      },
    });
    return () => {
      stop();
      clearTimeout(timer);
    };
  }, []);

  // The toast of a loss fades by itself. Its banner stays, so that nothing is announced twice.
  const onHide = useCallback(() => setBanner((shown) => (shown.status === 'offline' ? shown : NO_BANNER)), []);

  return { visible: banner.status !== null, message: banner.message, type: banner.type, onHide };
}
