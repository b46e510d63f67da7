import { useEffect } from 'react';
import { keyedText } from '@/i18n/instance';
import { showToast } from '@/shell/feedback/toast';
import { announceReconnection } from '@/state/reconnection';
import { watchNetwork } from './networkWatch';
import { recheckProfile } from './rootSession';

/** Announces a lasting loss of the network once, and its return. Not during the boot, whose overlay would cover it. */
export function useNetworkBanner(bootDone: boolean): void {
  useEffect(() => {
    if (!bootDone) return;
    return watchNetwork({
      onLoss: () => showToast(keyedText('offline_message'), 'error'),
      onReturn() {
        recheckProfile();
        announceReconnection();
        showToast(keyedText('online_message'));
      },
    });
  }, [bootDone]);
}
