import { useEffect } from 'react';
import { keyedText } from '@/i18n/instance';
import { showToast } from '@/shell/feedback/toast';
import { watchNetwork } from './networkWatch';
import { recheckProfile } from './rootSession';

/** Announces a lasting loss of the network once, and its return. */
export function useNetworkBanner(): void {
  useEffect(
    () =>
      watchNetwork({
        onLoss: () => showToast(keyedText('offline_message'), 'error'),
        onReturn() {
          recheckProfile();
          showToast(keyedText('online_message'));
        },
      }),
    [],
  );
}
